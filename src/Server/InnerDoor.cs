/*
 * Carries connections from callers in this process to the web host without a socket. Enter makes
 * two pipes, queues one pair of ends as a connection and returns the other pair as a stream;
 * AcceptAsync hands the queued connections to the host. One object is both factory and listener,
 * so binding only returns it. Closing completes the queue: from then on Enter throws, and
 * AcceptAsync answers null once the queue is empty.
 */
using System.IO.Pipelines;
using System.Net;
using System.Threading.Channels;
using Microsoft.AspNetCore.Connections;

namespace Tumbrix.Server;

/// <summary>Connections within this process. A server that a game has to itself listens nowhere else, so no other program can so much as knock.</summary>
internal sealed class InnerDoor : IConnectionListenerFactory, IConnectionListener
{
    /// <summary>
    /// Unbounded, so TryWrite fails only after the channel is completed; that is why Enter can take
    /// a failure to mean a closed server.
    /// </summary>
    private readonly Channel<ConnectionContext> m_Visitors = Channel.CreateUnbounded<ConnectionContext>();

    public EndPoint EndPoint { get; } = new IPEndPoint(IPAddress.Loopback, 0);

    /// <exception cref="IOException">The server has closed.</exception>
    public Stream Enter()
    {
        // Bytes for the server go through the first pipe, its answers through the second. Each
        // side gets the reader of one and the writer of the other; with both ends of one pipe it
        // would read its own words.
        Pipe there = new(),
            back = new();
        return m_Visitors.Writer.TryWrite(new Connection(new Ends(there.Reader, back.Writer)))
            ? new Both(back.Reader.AsStream(), there.Writer.AsStream())
            : throw new IOException("The server has closed.");
    }

    public ValueTask<IConnectionListener> BindAsync(EndPoint endpoint, CancellationToken cancel) => ValueTask.FromResult<IConnectionListener>(this);

    public async ValueTask<ConnectionContext?> AcceptAsync(CancellationToken cancel) =>
        await m_Visitors.Reader.WaitToReadAsync(cancel) && m_Visitors.Reader.TryRead(out var visitor) ? visitor : null;

    public ValueTask UnbindAsync(CancellationToken cancel) => DisposeAsync();

    public ValueTask DisposeAsync()
    {
        // Unbinding and disposing both lead here, so this may run twice; Complete would throw the
        // second time.
        m_Visitors.Writer.TryComplete();
        return ValueTask.CompletedTask;
    }

    private sealed record Ends(PipeReader Input, PipeWriter Output) : IDuplexPipe;

    private sealed class Connection(Ends ends) : DefaultConnectionContext(Guid.NewGuid().ToString(), ends, ends)
    {
        /// <summary>Not the base's part: it would dispose what an abort, on another thread, is about to use.</summary>
        public override async ValueTask DisposeAsync()
        {
            // The caller's side notices both: its reads end once the pipe is empty, and its writer
            // learns that nobody reads.
            await ends.Input.CompleteAsync();
            await ends.Output.CompleteAsync();
        }
    }

    /// <summary>A stream to read from and one to write to, as one.</summary>
    private sealed class Both(Stream input, Stream output) : Stream
    {
        public override bool CanRead => true;
        public override bool CanWrite => true;
        public override bool CanSeek => false;
        public override long Length => throw new NotSupportedException();

        public override long Position
        {
            get => throw new NotSupportedException();
            set => throw new NotSupportedException();
        }

        public override int Read(byte[] buffer, int offset, int count) => input.Read(buffer, offset, count);

        public override ValueTask<int> ReadAsync(Memory<byte> buffer, CancellationToken cancel = default) => input.ReadAsync(buffer, cancel);

        public override void Write(byte[] buffer, int offset, int count) => output.Write(buffer, offset, count);

        public override ValueTask WriteAsync(ReadOnlyMemory<byte> buffer, CancellationToken cancel = default) => output.WriteAsync(buffer, cancel);

        public override void Flush() => output.Flush();

        public override Task FlushAsync(CancellationToken cancel) => output.FlushAsync(cancel);

        public override long Seek(long offset, SeekOrigin origin) => throw new NotSupportedException();

        public override void SetLength(long value) => throw new NotSupportedException();

        protected override void Dispose(bool disposing)
        {
            // Disposing each half completes its end of the pipe, which is how the server learns
            // that the caller has gone.
            input.Dispose();
            output.Dispose();
        }
    }
}
