/*
 * Tests what the client keeps or reads outside the game itself: configuration, file permissions,
 * the server list, protected texts, the developers' gesture and the payment journal. The
 * constructor points Machine.DataFolder to a new temporary folder, so files written by one test
 * don't reach the next, and Dispose puts the earlier folder back. RemoteConfig, LoginData and
 * PaymentGuard are reached through static members, so the order of calls within a test matters.
 */
using System.Text.Json;
using Hufu.Engine;
using Hufu.Game.Platform;
using Hufu.Game.Startup;
using Hufu.Game.Startup.Platform;
using Loginproto;
using Shareproto;

namespace Hufu.Startup.Tests;

public sealed class RecordTests : IDisposable
{
    /// <summary>
    /// Field initializers run before the constructor's body, so this holds the folder from before
    /// the test.
    /// </summary>
    private readonly string before = Machine.DataFolder;

    public RecordTests() => Machine.DataFolder = Directory.CreateTempSubdirectory("hufu-records-").FullName;

    public void Dispose()
    {
        // The folder must be deleted before the property is set back, or the earlier folder would
        // be the one deleted.
        Directory.Delete(Machine.DataFolder, recursive: true);
        Machine.DataFolder = before;
    }

    [Fact]
    public void The_configuration_gives_its_keys_and_refuses_what_it_cant_use()
    {
        RemoteConfig.InitFromJson("""{"LoginAddress":"10.0.0.1:7000:9","AssetUrl":"https://a","UpdaterUI":{"HidePrompt":"True","UseTextAnim":1},"Network":5}""");
        var config = RemoteConfig.Instance;
        Assert.Equal(("10.0.0.1", 7000), (config.LoginServerHost, config.LoginServerPort));
        Assert.Equal(["https://a"], config.AssetUrls);
        Assert.Equal((true, false, 60), (config.GetBool("UpdaterUI.HidePrompt", false), config.GetBool("UpdaterUI.UseTextAnim", false), config.GetInt("Network.HeartBeatTimeout", 60)));
        Assert.Null(config.GetString("ServerTime"));
        Assert.True(config.EnableNews);

        // A configuration without a usable address throws and must leave the last good instance in
        // place.
        foreach (var broken in (string[])["", "[]", "{}", """{"LoginAddress":"host"}""", """{"LoginAddress":"host:"}"""])
            Assert.ThrowsAny<Exception>(() => RemoteConfig.InitFromJson(broken));
        Assert.Same(config, RemoteConfig.Instance);
    }

    [Fact]
    public void Nobody_else_on_the_machine_can_read_what_is_kept()
    {
        Assert.SkipWhen(OperatingSystem.IsWindows(), "Folders are the owner's there.");
        // In octal, the file starts as 644 and the folder as 745. The check must reduce them to
        // 600 and 700, which leaves nothing to the group or to others.
        const UnixFileMode everybody = UnixFileMode.UserRead | UnixFileMode.UserWrite | UnixFileMode.GroupRead | UnixFileMode.OtherRead;
        var log = Path.Combine(Machine.DataFolder, "log.txt");
        File.WriteAllText(log, "");
        File.SetUnixFileMode(log, everybody);
        File.SetUnixFileMode(Machine.DataFolder, everybody | UnixFileMode.UserExecute | UnixFileMode.OtherExecute);
        DataFolderCheck.Run();
        Assert.Equal(UnixFileMode.UserRead | UnixFileMode.UserWrite, File.GetUnixFileMode(log));
        Assert.Equal(UnixFileMode.UserRead | UnixFileMode.UserWrite | UnixFileMode.UserExecute, File.GetUnixFileMode(Machine.DataFolder));
    }

    [Fact]
    public void The_list_of_servers_joins_what_both_servers_know()
    {
        // Server 1 is absent from the login server's answer below but redirects to 3, which is
        // present, so it counts as normal. Server 2 stays in the list despite its late display
        // time. Server 4 is absent without a redirect and is therefore in maintenance.
        const string status = """
            {"Servers":[
              {"Id":1,"Name":"Merged","RedirectId":3},
              {"Id":2,"Name":"Later","DisplayTime":"2999-01-01 00:00:00"},
              {"Id":3,"Name":"Open"},
              {"Id":4,"Name":"Unlisted"}]}
            """;
        var login = LoginData.Instance;
        // The list must be set up first, because CheckServerInfo then fills in its entries.
        login.initServersConfig(JsonSerializer.Deserialize<LoginData.ServerConfig>(status)!, status);
        login.CheckServerInfo(new sc_session_login
        {
            Servers = { new server_info_t { ServerId = 2 }, new server_info_t { ServerId = 3, PlayId = 5, Permission = 1 } },
            Users =
            {
                new server_user_t { OriginalServerId = 3, ServerId = 3, Userid = 8 },
                new server_user_t { OriginalServerId = 3, ServerId = 3, Userid = 9, Nick = "Lin" },
            },
        });

        Assert.Equal([LoginData.ServerStatus.Normal, LoginData.ServerStatus.Normal, LoginData.ServerStatus.Normal, LoginData.ServerStatus.Maintenance], login.ServerInfos.Select(static server => server.Status));
        var open = login.ServerInfos[2];
        // Of the two users on server 3, the entry shows number 9 with the nick. PlayId comes from
        // the server's own record.
        Assert.Equal((9, "Lin", 5, false), (open.RoleId, open.PlayerName, open.PlayId, open.CanPermission));
        Assert.Same(open, login.CurrentServer);
        // Only the raw text holds the bad time, so the exception shows that this second argument
        // is parsed too. The earlier list of four must survive the failure.
        Assert.Throws<FormatException>(() => login.initServersConfig(
            JsonSerializer.Deserialize<LoginData.ServerConfig>("""{"Servers":[{"Id":1}]}""")!, """{"Servers":[{"DisplayTime":"soon"}]}"""));
        Assert.Equal(4, login.ServerInfos.Count);
    }

    [Fact]
    public void Secrets_can_only_be_read_with_the_key_of_this_machine()
    {
        var box = ProtectedText.Protect("AUTO|1f0c");
        Assert.Equal("AUTO|1f0c", ProtectedText.Unprotect(box));
        // A box whose end was altered must neither reveal the text nor throw.
        Assert.Equal("", ProtectedText.Unprotect(box[..^8] + "AAAAAAA="));
        if (!OperatingSystem.IsWindows())
            Assert.Equal(UnixFileMode.UserRead | UnixFileMode.UserWrite, File.GetUnixFileMode(Path.Combine(Machine.DataFolder, "key")));
        // Deleting the key makes the box unreadable within the same process, so no copy of the key
        // in memory may keep it open.
        File.Delete(Path.Combine(Machine.DataFolder, "key"));
        Assert.Equal("", ProtectedText.Unprotect(box));
    }

    [Fact]
    public void The_session_of_one_server_is_shown_to_no_other()
    {
        RemoteConfig.Url = "https://one/config";
        // The session is filed under the current configuration address: it disappears with another
        // address and returns with the first.
        LoginData.Instance.AutoSession = "1f0c";
        RemoteConfig.Url = "https://other/config";
        Assert.Equal("", LoginData.Instance.AutoSession);
        RemoteConfig.Url = "https://one/config";
        Assert.Equal("1f0c", LoginData.Instance.AutoSession);
    }

    [Theory]
    [InlineData(0.5, true)]
    [InlineData(2.5, false)]
    public void Developers_sign_with_their_fingers_and_without_a_pause(double pause, bool isSeen)
    {
        var detector = new SplashGestureDetector();
        detector.Detect();
        var wasSeen = false;
        // The gesture is touches with 2, 3, 1 and 2 fingers. With a pause of 0.5 each takes 0.51
        // seconds and the gesture is seen; with 2.5 each takes 2.51 and it isn't.
        foreach (var fingers in (int[])[2, 3, 1, 2])
        {
            Touch(TouchPhase.Began, fingers);
            Frame.Step(pause);
            // Detect runs while the fingers are still down. The result is accumulated, so a later
            // call can't erase a success.
            wasSeen |= detector.Detect();
            Touch(TouchPhase.Ended, fingers);
            Frame.Step(0.01);
        }

        Assert.Equal(isSeen, wasSeen);

        static void Touch(TouchPhase phase, int fingers)
        {
            for (var finger = 0; finger < fingers; finger++)
                InputQueue.Post(new TouchEvent(finger, phase, default));
        }
    }

    [Fact]
    public void A_payment_stays_in_the_journal_until_the_server_has_finished_it()
    {
        // Payments belong to the role that is set when they are recorded, so the role comes first.
        PaymentGuard.SetRoleId(7);
        PaymentGuard.CompletePay("a", "receipt", consumed: false);
        // A second report for the same payment changes nothing: the first receipt stays, and the
        // payment still waits for its consumption.
        PaymentGuard.CompletePay("a", "another", consumed: true);
        Assert.Equal("{}", PaymentGuard.GetIncompletePayments());
        Assert.Equal("receipt", Assert.Single(PaymentGuard.GetUnconsumedPayments()).receipt);

        // Consumption moves the payment to the incomplete ones, where only role 7 sees it. It
        // leaves the journal with CompleteTransaction.
        PaymentGuard.CompleteConsumption("a");
        Assert.Contains("\"role_id\":\"7\"", PaymentGuard.GetIncompletePayments());
        PaymentGuard.SetRoleId(8);
        Assert.Equal("{}", PaymentGuard.GetIncompletePayments());
        PaymentGuard.SetRoleId(7);
        Assert.DoesNotContain("receipt", File.ReadAllText(Path.Combine(Machine.DataFolder, "preferences.jsonl")));
        PaymentGuard.CompleteTransaction("a");
        Assert.Equal("{}", PaymentGuard.GetIncompletePayments());
    }
}
