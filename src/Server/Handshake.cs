using System.Buffers;
using System.IO.Pipelines;
using System.Security.Cryptography;
using Microsoft.AspNetCore.Connections;

namespace Tumbrix.Server;

/// <summary>
/// The two ends of a connection prove to each other that they know the secret of this start, before a word of HTTP passes.
/// So a stranger who has got hold of the server's port hears nothing of the player's, and one who knocks at it gets no answer.
/// </summary>
internal sealed class Handshake
{
    private const int Length = 32;

    private static readonly TimeSpan s_Patience = TimeSpan.FromSeconds(5);

    private readonly byte[] m_Secret = RandomNumberGenerator.GetBytes(Length);

    /// <summary>The game's end. The secret goes only to who has shown that he knows it.</summary>
    /// <exception cref="IOException">This is not the server.</exception>
    public async Task Greet(Stream server, CancellationToken cancel)
    {
        using var patience = CancellationTokenSource.CreateLinkedTokenSource(cancel);
        patience.CancelAfter(s_Patience);
        byte[] question = RandomNumberGenerator.GetBytes(Length),
            answer = new byte[Length];
        await server.WriteAsync(question, patience.Token);
        await server.ReadExactlyAsync(answer, patience.Token);
        if (!CryptographicOperations.FixedTimeEquals(answer, AnswerTo(question)))
            throw new IOException("A stranger answers at the server's port.");
        await server.WriteAsync(m_Secret, patience.Token);
    }

    /// <summary>The server's end, in front of all that it does.</summary>
    public ConnectionDelegate Guard(ConnectionDelegate next) =>
        async connection =>
        {
            using var patience = new CancellationTokenSource(s_Patience);
            var (input, output) = (connection.Transport.Input, connection.Transport.Output);
            if (await Read(input, patience.Token) is not { } question)
                return;
            await output.WriteAsync(AnswerTo(question), patience.Token);
            if (await Read(input, patience.Token) is { } secret && CryptographicOperations.FixedTimeEquals(secret, m_Secret))
                await next(connection);
        };

    private byte[] AnswerTo(byte[] question) => HMACSHA256.HashData(m_Secret, question);

    /// <summary>Null when the other end has left or says nothing.</summary>
    private static async Task<byte[]?> Read(PipeReader input, CancellationToken cancel)
    {
        try
        {
            var read = await input.ReadAtLeastAsync(Length, cancel);
            if (read.Buffer.Length < Length)
                return null;
            var words = read.Buffer.Slice(0, Length);
            byte[] copy = words.ToArray();
            input.AdvanceTo(words.End);
            return copy;
        }
        catch (OperationCanceledException)
        {
            return null;
        }
    }
}
