/*
 * Checks that an avatar resolves to a picture, whether it is named by an id or by a web address.
 * For addresses, Serve plays a tiny web server on the local machine that answers a single request.
 * The test steps frames until the download has had its chance and compares one pixel before and
 * after.
 */
using System.Net;
using System.Net.Sockets;
using System.Text;
using Tumbrix.Progression;

namespace Tumbrix.Tests;

public sealed class AvatarTests
{
    [
        Theory,
        InlineData("AvatarsGenericFemale_1", "ProfileAvatars_4"),
        InlineData("AvatarsGenericMale_2", "ProfileAvatars_2"),
        InlineData("", "ProfileAvatars_0")
    ]
    public void Old_and_missing_ids_have_a_picture(string id, string shown)
    {
        using var run = Headless.Start();
        Assert.Equal(shown, AvatarSpriteService.IdOf(new AvatarSpriteService().GetAvatarSprite(AvatarData.FromAvatar(id))!));
    }

    [Theory, InlineData("picture", true), InlineData("text", false), InlineData("too large", false)]
    public void An_address_shows_the_default_avatar_unless_it_gives_a_picture(string kind, bool isShown)
    {
        using var run = Headless.Start();
        // Port 0 lets the system pick a free one, so test runs don't collide.
        using var listener = new TcpListener(IPAddress.Loopback, 0);
        listener.Start();
        byte[] flag = File.ReadAllBytes(Path.Combine(Content.Folder, "flags", "Japan.png"));
        byte[] body = kind == "text" ? "<html>"u8.ToArray() : flag;
        // Accepting a client blocks, so the server runs beside the test. The "too large" case
        // announces 100 << 20 = 104857600 bytes but sends only the small flag.
        _ = Task.Run(() => Serve(listener, body, length: kind == "too large" ? 100 << 20 : body.Length));

        using var avatars = new AvatarSpriteService(useUrlAvatars: true);
        string url = $"http://{listener.LocalEndpoint}/me.png";
        var sprite = avatars.GetUrlAvatarSprite(url);
        var placeholder = sprite.Texture.Pixel(48, 80);
        run.Frames(6, 1);
        // The sprite is handed out at once and stays the same object, so a picture that arrives
        // must change its texture and not require a new sprite.
        Assert.Same(sprite, avatars.GetUrlAvatarSprite(url));
        run.Frames(5);
        Assert.Equal(isShown, sprite.Texture.Pixel(48, 80) != placeholder);
    }

    private static void Serve(TcpListener listener, byte[] body, int length)
    {
        using var client = listener.AcceptTcpClient();
        var stream = client.GetStream();
        var request = new StreamReader(stream);
        // An empty line ends the request's headers. Reading up to it lets the client finish asking
        // before the answer goes out.
        while (!string.IsNullOrEmpty(request.ReadLine())) { }
        stream.Write([.. Encoding.ASCII.GetBytes($"HTTP/1.1 200 OK\r\nContent-Length: {length}\r\n\r\n"), .. body]);
    }
}
