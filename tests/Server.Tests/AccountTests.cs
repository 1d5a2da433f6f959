using BackendHttp;

namespace Tumbrix.Server.Tests;

public class AccountTests
{
    [Fact]
    public async Task A_device_keeps_its_account()
    {
        await using var server = await TestServer.Start();
        var first = await server.Device("a");
        await server.Close();
        await server.Open();
        var again = await server.Device("a");
        Assert.Equal(first.Id, again.Id);
        Assert.NotEqual(first.Id, (await server.Device("b")).Id);
        await again.Ask(Routes.DeleteAccount);
        Assert.Equal((401, 16), await again.Refused(Routes.GetPlayerProfile));
        Assert.NotEqual(first.Id, (await server.Device("a")).Id);
    }

    [Fact]
    public async Task An_email_opens_its_account_with_the_last_password_only()
    {
        await using var server = await TestServer.Start();
        var player = await server.Device("a");
        await player.Ask(Routes.LinkEmail, new() { Email = "A@x.org ", Password = "old" });
        await player.Ask(Routes.LinkEmail, new() { Email = "a@x.org", Password = "new" });
        var other = new TestPlayer(server.Http);
        Assert.Equal(
            (404, 5),
            await other.Refused(
                Routes.AuthenticateEmail,
                new()
                {
                    Account = new() { Email = "a@x.org", Password = "old" },
                }
            )
        );
        Assert.Equal(
            (404, 5),
            await other.Refused(
                Routes.AuthenticateEmail,
                new()
                {
                    Account = new() { Email = "b@x.org", Password = "new" },
                }
            )
        );
        await other.SignIn(
            Routes.AuthenticateEmail,
            new()
            {
                Account = new() { Email = "a@x.org", Password = "new" },
            }
        );
        Assert.Equal(player.Id, other.Id);
        await player.Ask(Routes.UnlinkEmail, new() { Email = "a@x.org" });
        Assert.Equal(
            (404, 5),
            await other.Refused(
                Routes.AuthenticateEmail,
                new()
                {
                    Account = new() { Email = "a@x.org", Password = "new" },
                }
            )
        );
    }

    [Fact]
    public async Task A_foreign_credential_leads_to_a_merge_that_brings_the_devices_along()
    {
        await using var server = await TestServer.Start(settings => settings with { IsOpen = false });
        var a = await server.Device("a");
        var b = await server.Device("b");
        await b.Ask(Routes.LinkGoogle, new() { Token = "g" });
        Assert.Equal((409, 6), await a.Refused(Routes.LinkGoogle, new() { Token = "g" }));
        await a.Ask(Routes.UnlinkGoogle, new() { Token = "g" });

        await b.SignIn(Routes.AuthenticateGoogle, new() { Account = new() { Token = "G" } });
        Assert.Equal((400, 9), await a.Refused(Routes.MergeAccount, new() { FromAccountSessionToken = "?" }));
        Assert.Equal(a.Id, (await a.Ask(Routes.MergeAccount, new() { FromAccountSessionToken = a.Token })).Account!.User!.Id);
        Assert.Equal(a.Id, (await a.Ask(Routes.MergeAccount, new() { FromAccountSessionToken = b.Token })).Account!.User!.Id);
        Assert.Equal(a.Id, (await server.Device("b")).Id);
        Assert.Equal((401, 16), await b.Refused(Routes.GetPlayerProfile));
    }

    [Fact]
    public async Task Records_change_only_for_whoever_knows_their_version()
    {
        await using var server = await TestServer.Start();
        var player = await server.Device("a");
        Task<StorageObjectAcks> Write(string key, string value, string? version) => player.Ask(Routes.WriteStorageObjects, One(key, value, version));

        // Nothing stored: any version will do.
        string first = (await Write("P", """{"Name":"é😀\u0001"}""", "from another account")).Acks[0].Version!;
        Assert.Equal((400, 3), await player.Refused(Routes.WriteStorageObjects, One("P", "{}", null)));
        Assert.Equal(
            (400, 3),
            await player.Refused(Routes.WriteStorageObjects, new() { Objects = [.. One("Q", "1", "").Objects, .. One("P", "1", "old").Objects] })
        );
        string second = (await Write("P", """{"Coins":1}""", first)).Acks[0].Version!;
        Assert.NotEqual(first, second);

        var read = new ReadStorageObjectsRequest
        {
            ObjectIds =
            [
                new() { Collection = "PlayerData", Key = "Q" },
                new()
                {
                    Collection = "PlayerData",
                    Key = "P",
                    UserId = player.Id,
                },
            ],
        };
        var stored = Assert.Single((await player.Ask(Routes.ReadStorageObjects, read)).Objects);
        Assert.Equal(("P", """{"Coins":1}""", second, "2026-05-01T22:00:00Z"), (stored.Key, stored.Value, stored.Version, stored.UpdateTime));
        Assert.Empty((await (await server.Device("b")).Ask(Routes.ReadStorageObjects, read)).Objects);

        static WriteStorageObjectsRequest One(string key, string value, string? version) =>
            new()
            {
                Objects =
                [
                    new()
                    {
                        Collection = "PlayerData",
                        Key = key,
                        Value = value,
                        Version = version,
                    },
                ],
            };
    }
}
