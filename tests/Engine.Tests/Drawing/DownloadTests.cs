/*
 * Downloads pictures from a small local web server and checks the result reported for good,
 * broken, oversized, missing and unanswered ones. The server answers one request on a pool thread,
 * while the test steps frames until the awaited download has stored its answer. The path picks the
 * reply, and a null path leaves the server unstarted, so that nothing listens on the port.
 */
using System.Net;
using System.Net.Sockets;

namespace Tumbrix.Engine.Tests;

public sealed class DownloadTests
{
    [Theory]
    [InlineData("/a.png", PictureResult.Ok)]
    [InlineData("/text", PictureResult.BadData)]
    [InlineData("/wide.png", PictureResult.BadData)]
    [InlineData("/slow", PictureResult.NoConnection)]
    [InlineData("/missing", PictureResult.ErrorStatus)]
    [InlineData(null, PictureResult.NoConnection)]
    public void A_picture_from_the_web_tells_how_it_went(string? path, PictureResult expected)
    {
        // A red pixel.
        byte[] png = Convert.FromBase64String("iVBORw0KGgoAAAANSUhEUgAAAAEAAAABCAIAAACQd1PeAAAADElEQVR4nGP4z8AAAAMBAQDJ/pLvAAAAAElFTkSuQmCC");
        // 5000 black ones in a row.
        byte[] wide = Convert.FromBase64String("iVBORw0KGgoAAAANSUhEUgAAE4gAAAABAQAAAAAaanklAAAAD0lEQVR42mNgGAWjgJ4AAAJyAAFTnZuEAAAAAElFTkSuQmCC");
        using var server = new HttpListener();
        int port = FreePort();
        server.Prefixes.Add($"http://127.0.0.1:{port}/");
        if (path is not null)
        {
            server.Start();
            server
                .GetContextAsync()
                .ContinueWith(
                    c =>
                    {
                        // Leaves the request open without a reply, so that the patience of 0.2 s
                        // given below runs out.
                        if (path == "/slow")
                            return;
                        // Disposing the response sends it off, so the status and body have to be
                        // set before this scope ends.
                        using var response = c.Result.Response;
                        if (path == "/missing")
                            response.StatusCode = 404;
                        else
                            response.OutputStream.Write(
                                path == "/text" ? "hello"u8
                                : path == "/wide.png" ? wide
                                : png
                            );
                    },
                    TaskScheduler.Default
                );
        }
        using var run = Headless.Start();
        (PictureResult Result, Texture? Picture)? answer = null;
        Ask();
        // Gives up after 100 rounds; an answer still null then makes the assertion below throw.
        for (int i = 0; i < 100 && answer is null; i++)
            run.Frames();
        Assert.Equal((expected, expected == PictureResult.Ok), (answer!.Value.Result, answer.Value.Picture is not null));

        async void Ask() => answer = await Pictures.Download($"http://127.0.0.1:{port}{path}", patience: path == "/slow" ? 0.2f : 20);
    }

    private static int FreePort()
    {
        using var probe = new TcpListener(IPAddress.Loopback, 0);
        // Port 0 lets the system choose a free port. Disposing the probe on return gives it up
        // again for the HttpListener.
        probe.Start();
        return ((IPEndPoint)probe.LocalEndpoint).Port;
    }
}
