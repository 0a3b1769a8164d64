/*
 * Closes and reopens the servers on one realm file and checks what survives. Most tests save a
 * known amount of coins with SaveTreasure, change the file, its journal or the clock, and start
 * again, often through SavedCoins. The file path, the clock `time` and the list `troubles` outlast
 * the single starts, so a test can see what all its starts reported together. Journals are copied
 * while a connection is still open, because SQLite moves their content into the file when the last
 * connection closes.
 */
using System.Runtime.InteropServices;
using System.Text;
using Hufu.LocalServer;
using Hufu.LocalServer.Account;
using Hufu.LocalServer.Camp;
using Hufu.LocalServer.Ground;
using Hufu.LocalServer.Quests;
using Hufu.LocalServer.Sieges;
using Hufu.LocalServer.Storage;
using Hufu.LocalServer.World;
using Hufu.Tables;
using Hufu.Tests.Shared;
using Microsoft.Data.Sqlite;
using NetMsg;
using Onlineproto;

namespace Hufu.Server.Tests;

/// <summary>Checks that no data is lost when the program ends or the realm's file is damaged.</summary>
public sealed partial class LastingTests : FileTest
{
    /// <summary>
    /// An amount that a new ruler doesn't have. Finding it means that the saved file was used, and
    /// missing it means that a new realm was begun or the data was lost.
    /// </summary>
    private const uint Treasure = 123_456_789;

    [Fact]
    public void A_ruler_finds_everything_as_he_left_it()
    {
        sc_enter_srv left;
        string session;
        using (var test = Start())
        {
            using var game = test.Enter(SampleNames.Ruler).Game;
            game.Ask<SetSexAndNickAck>(MessageId.ReqSetSexAndNick, new ReqSetSexAndNick { LastName = "Keeper" });
            game.Ask<GetMailAwardAck>(MessageId.ReqGetMailAward, new ReqGetMailAward { MailType = { MailType.SystemMail } });
            WayIn.LogIn(test.World.LoginAddress, SampleNames.Ruler, out session).Dispose();
            left = Return(test);
        }
        // The key part of the session must not stand readable in the file. Latin1 turns each byte
        // into one character, so the search covers the binary content too.
        Assert.DoesNotContain(session["AUTO|".Length..], Encoding.Latin1.GetString(File.ReadAllBytes(RealmPath)));

        using var again = Start();
        // Compares the complete messages that the player gets on his return, before and after the
        // restart. The same session must work both times.
        Assert.Equal(left, Return(again));
        Assert.Equal("Keeper", left.PlayerData.LastName);
        using var other = again.Enter("other").Game;
        // A name stays taken after the restart, whatever its case: "KEEPER" collides with
        // "Keeper".
        Assert.Equal(ErrorCode.HaveUserName, other.Ask(MessageId.ReqSetSexAndNick, new ReqSetSexAndNick { LastName = "KEEPER" }).Error);
        Assert.Empty(troubles);

        sc_enter_srv Return(TestWorld test)
        {
            using var game = new RawClient(test.World.GameAddress);
            var role = test.World.Look(SampleNames.Ruler, ruler => ruler.Id);
            return game.Ask<sc_enter_srv>(MessageId.CSReLogin, new cs_relogin { Userid = role, Session = session });
        }
    }

    [Fact]
    public void A_siege_goes_on_with_its_duels_and_a_taken_city_stays_taken()
    {
        const uint Shu = 5;
        Shareproto.WorldWarInfo war;
        using (var test = Start())
        {
            test.Enter(SampleNames.Ruler).Game.Dispose();
            war = test.World.DeclareWar(Shu, seconds: 1);
            test.World.Pass(TimeSpan.FromSeconds(SiegeDuels.SecondsToFirst + 5));
            test.World.Arrange(realm => Assert.True(realm.Get<Siege>(war.Id).IsHeld));
        }
        time.Pass(TimeSpan.FromMinutes(5));

        using (var test = Start())
        {
            test.World.Arrange(realm =>
            {
                var siege = realm.Get<Siege>(war.Id);
                // The field's clock must have started, but must lag behind the five closed minutes
                // by at least two intervals between duels. With intervals of 30 seconds, for
                // example, the limit would be 300 - 60 = 240.
                Assert.InRange(siege.Field!.Second, 1, 5 * 60 - 2 * (int)SiegeDuels.SecondsBetween);
                siege.Field.Victor = Side.Attacker;
            });
            // Gives the world time to act on the victory before it closes. The third start then
            // shows that the new owner of the city was saved.
            test.World.Pass(TimeSpan.FromMinutes(1));
        }

        using var again = Start();
        again.World.Arrange(realm => Assert.Equal(Shu, realm.Land.City(war.City2)!.Force));
    }

    [Fact]
    public void Time_passes_while_the_program_is_closed()
    {
        uint level;
        using (var test = Start())
        {
            level = test.World.Look(SampleNames.Ruler, ruler => ruler.Get<CampYard>().Level(CampType.BarrackCamp));
            test.World.Arrange(SampleNames.Ruler, ruler => ruler.SetAttribute(USER_ATTR.SVR_DAY_ARENA_SCORE_KEY, 3));
        }
        var closed = time.GetUtcNow().ToUnixTimeSeconds();
        time.Pass(TimeSpan.FromDays(400));

        using var again = Start();
        // Adds to the daily score before the player enters. If the old score of 3 were still
        // counted after 400 days, the result would be 4 instead of 1.
        again.World.Arrange(SampleNames.Ruler, ruler => ruler.AddToAttribute(USER_ATTR.SVR_DAY_ARENA_SCORE_KEY, 1));
        var (game, start) = again.Enter(SampleNames.Ruler);
        using var _ = game;
        var barracks = again.World.Look(SampleNames.Ruler, ruler => ruler.Get<CampYard>().Building(CampType.BarrackCamp));
        Assert.Equal(level + 1, barracks.Level);
        // The upgrade was due while the program was closed. It must take effect from that time, not from the restart.
        Assert.InRange(barracks.Counted - closed, 1, GameCalendar.Day);
        Assert.DoesNotContain(start.TeamRunPath, team => team.Path?.State == Shareproto.RunState.Runing);
        Assert.Equal(1u, start.Attrs.Attr.Single(attribute => attribute.Key == USER_ATTR.SVR_DAY_ARENA_SCORE_KEY).Value);
        // The client is still told the moment before the 400 days, not that of the restart.
        Assert.Equal(closed, start.SrvStarttime);
    }

    [Fact]
    public void Who_was_away_finds_his_salary_for_each_day()
    {
        int before;
        using (var test = Start())
            before = Salaries(test);
        time.Pass(TimeSpan.FromDays(5));

        using var again = Start();
        again.Enter(SampleNames.Ruler).Game.Dispose();
        // One salary mail is due for each of the five days, though no program ran on them. With 1
        // mail before, there must be 6.
        Assert.Equal(before + 5, Salaries(again));

        static int Salaries(TestWorld test) =>
            test.World.Look(SampleNames.Ruler, ruler => ruler.Get<LocalServer.Social.MailBox>().Heads.Count(mail => mail.Type == MailType.TitleMail));
    }

    [Theory]
    [InlineData("head")]
    [InlineData("cut")]
    [InlineData("page")]
    [InlineData("record")]
    public void A_damaged_file_is_set_aside_as_it_is(string damage)
    {
        SaveTreasure();
        var bytes = File.ReadAllBytes(RealmPath);
        // The name must be found as plain UTF-8. With an index of -1, the range for "record" below
        // would throw.
        var name = bytes.AsSpan().IndexOf("Zhaolin"u8);
        if (damage == "cut")
            bytes = bytes[..(bytes.Length / 2)];
        else
            bytes.AsSpan(damage switch { "head" => ..16, "page" => 4096..4200, _ => name..(name + 1) }).Fill(0x55);

        // The servers set a damaged file aside and begin a new one. If this happens twice on a day, the second damaged file must not replace the
        // first.
        for (var mishap = 0; mishap < 2; mishap++)
        {
            File.WriteAllBytes(RealmPath, bytes);
            using var test = Start();
            Assert.NotEqual(Treasure, test.World.Look(SampleNames.Ruler, ruler => ruler.Record.Coin));
        }
        // Two different paths prove that the second damaged file got a name of its own. Both must
        // still hold the damaged bytes unchanged.
        Assert.Equal(2, troubles.DistinctBy(trouble => trouble.Path).Count(trouble => trouble.Kind == RealmTroubleKind.SetAside));
        Assert.All(troubles, trouble => Assert.Equal(bytes, File.ReadAllBytes(trouble.Path)));
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_journal_that_belongs_to_another_realm_file_is_ignored(bool isDamagedToo)
    {
        var journal = RealmPath + "-wal";
        SaveTreasure();
        var bytes = File.ReadAllBytes(RealmPath);
        // Without a file, the next start begins a new realm, whose journal has nothing to do with
        // the saved bytes.
        File.Delete(RealmPath);
        byte[] foreign;
        using (var other = Start())
        {
            other.Enter("other").Game.Dispose();
            // Read while the other program is still open, since its journal disappears when it
            // closes.
            foreign = File.ReadAllBytes(journal);
        }

        if (isDamagedToo)
            bytes.AsSpan(4096..4200).Fill(0x55);
        File.WriteAllBytes(RealmPath, bytes);
        File.WriteAllBytes(journal, foreign);
        Assert.Equal(isDamagedToo, SavedCoins() != Treasure);
        var trouble = Assert.Single(troubles);
        Assert.Equal(isDamagedToo ? RealmTroubleKind.SetAside : RealmTroubleKind.JournalSetAside, trouble.Kind);
        // A damaged file takes its journal along, under the same new name with "-wal" added. If
        // the file is good, the journal is set aside alone and the treasure stays.
        Assert.Equal(foreign, File.ReadAllBytes(isDamagedToo ? trouble.Path + "-wal" : trouble.Path));
        if (isDamagedToo)
            Assert.Equal(bytes, File.ReadAllBytes(trouble.Path));
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void The_journal_of_a_later_day_is_kept_apart_from_an_older_copy_and_from_a_new_realm(bool hasCopy)
    {
        var journal = RealmPath + "-wal";
        SaveTreasure();
        var copy = File.ReadAllBytes(RealmPath);
        byte[] later;
        using (var test = Start())
        {
            // Save so much data that SQLite moves it from the journal into the realm's file. The next change then starts a new journal. This new
            // journal only fits a file that contains the moved data. The copy that was made above lacks this data.
            test.World.Arrange(realm => realm.Accounts.Open("large").Lock = new byte[5_000_000]);
            test.World.Arrange(SampleNames.Ruler, ruler => ruler.Record.Coin = Treasure + 1);
            later = File.ReadAllBytes(journal);
        }

        // An empty file stands for a new realm. With the copy, the coins must be those of the
        // copy, not the later Treasure + 1.
        File.WriteAllBytes(RealmPath, hasCopy ? copy : []);
        File.WriteAllBytes(journal, later);
        Assert.Equal(hasCopy, SavedCoins() == Treasure);
        var trouble = Assert.Single(troubles);
        Assert.Equal(RealmTroubleKind.JournalSetAside, trouble.Kind);
        Assert.Equal(later, File.ReadAllBytes(trouble.Path));
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void The_journal_of_an_older_program_counts_for_its_own_file_but_not_for_an_earlier_copy(bool isCopy)
    {
        SaveTreasure();

        // Make the file look like one from an older version of the program. Older versions left this id at 0.
        Execute("PRAGMA application_id = 0");
        var copy = File.ReadAllBytes(RealmPath);
        // This run sets the version, and closing it moves that into the file, so the file is now a
        // step past the copy. The second run's deletion is caught while it stands in the journal.
        // That journal therefore follows on the file, but not on the copy.
        PlayOlderProgram("DELETE FROM parts WHERE kind = 'none'");
        var (file, journal) = PlayOlderProgram("DELETE FROM parts");

        File.WriteAllBytes(RealmPath, isCopy ? copy : file);
        File.WriteAllBytes(RealmPath + "-wal", journal);
        // If the journal counts, its deletion of all parts takes the treasure away. If it is set
        // aside, the treasure is still there.
        Assert.Equal(isCopy, SavedCoins() == Treasure);
        var trouble = Assert.Single(troubles);
        Assert.Equal(isCopy ? RealmTroubleKind.JournalSetAside : RealmTroubleKind.CopyKept, trouble.Kind);

        // The file may have been a backup to which the journal didn't belong after all. So it was copied before the journal changed it.
        Assert.Equal(isCopy ? journal : file, File.ReadAllBytes(trouble.Path));
        // Opening the realm once more must not report the same trouble again.
        SavedCoins();
        Assert.Single(troubles);
    }

    [Fact]
    public void A_journal_of_zeros_as_a_power_cut_leaves_it_keeps_nobody_out()
    {
        SaveTreasure();
        // The treasure is already in the file itself, because SaveTreasure has closed it. Zeros
        // hold no valid journal header, so there is nothing to replay and nothing is reported as
        // lost.
        File.WriteAllBytes(RealmPath + "-wal", new byte[4152]);
        Assert.Equal(Treasure, SavedCoins());
    }

    [Fact]
    public void A_realm_goes_on_after_a_clock_that_was_ahead_is_put_right()
    {
        SaveTreasure();
        // The realm is saved 400.3 days ahead, and then the clock goes back by 400. The realm's
        // time must not go back with it, so from now on it runs 400 to 402 days ahead of the
        // clock.
        time.Pass(TimeSpan.FromDays(400.3));
        SaveTreasure();
        time.Pass(TimeSpan.FromDays(-400));

        // At the first start, the servers report that the machine's clock was set back. At the second start, they must not report this again.
        for (var start = 0; start < 2; start++)
        {
            using var test = Start();
            Assert.Equal(RealmTroubleKind.ClockWentBack, Assert.Single(troubles).Kind);
            test.World.Arrange(SampleNames.Ruler, ruler =>
            {
                Assert.InRange(ruler.Realm.Now - time.GetUtcNow().ToUnixTimeSeconds(), 400 * GameCalendar.Day, 402 * GameCalendar.Day);
                ruler.SetAttribute(USER_ATTR.SVR_DAY_ARENA_SCORE_KEY, 3);
            });
            // Goes on to five o'clock UTC of the next day; from 07:12 that is 21 hours and 48
            // minutes. The daily score must be gone by then, so the realm's day still turns with
            // the clock although its date is far ahead.
            var turn = time.GetUtcNow().Date.AddDays(1).AddHours(5);
            time.Pass(turn - time.GetUtcNow().UtcDateTime);
            using var game = test.Enter(SampleNames.Ruler).Game;
            Assert.Equal(0u, test.World.Look(SampleNames.Ruler, ruler => ruler.ReadAttribute(USER_ATTR.SVR_DAY_ARENA_SCORE_KEY)));
        }
    }

    [Theory]
    [InlineData(400.1)]
    [InlineData(399.97)]
    public void A_clock_that_was_behind_for_once_moves_no_years_on_when_it_is_put_right(double daysLater)
    {
        SaveTreasure();
        time.Pass(TimeSpan.FromDays(-400));
        SaveTreasure();
        Assert.Equal(RealmTroubleKind.ClockWentBack, Assert.Single(troubles).Kind);
        // Counted from the first save, the clock ends 0.1 days later (2 hours and 24 minutes) or
        // 0.03 days earlier (about 43 minutes). In both cases the realm must be less than a day
        // ahead instead of 400, and even the slightly earlier clock must cause no second report.
        time.Pass(TimeSpan.FromDays(daysLater));
        using var test = Start();
        test.World.Arrange(realm => Assert.InRange(realm.Now - time.GetUtcNow().ToUnixTimeSeconds(), -5, GameCalendar.Day));
        Assert.Single(troubles);
    }

    [Fact]
    public void The_realm_knows_its_guest_wherever_its_file_goes()
    {
        const string Guest = "rand111111", Visitor = "rand222222";
        using (var test = Start())
        {
            Assert.Null(test.World.FindGuest(Guest));
            test.Enter("anna").Game.Dispose();
            test.Enter(Guest).Game.Dispose();
            test.Enter(Visitor).Game.Dispose();
            // The visitor comes last and has the higher level, so neither of these can be what
            // makes the other one the realm's guest.
            test.World.Arrange(Visitor, ruler => ruler.Record.Level = 9);
            using var login = new RawClient(test.World.LoginAddress);
            // A claim with the realm's own house key marks this account as the guest.
            login.Ask<SCPaySignAck>(MessageId.CSLoginSignReq, WayIn.Show(new LoginClaim(Guest, "a machine", House: test.World.HouseKey)));
        }

        using var again = Start();
        // After the restart, an empty or unknown name leads to the guest, while a name with an
        // account of its own is kept.
        Assert.Equal([Guest, Guest, Visitor], Array.ConvertAll(["", "rand333333", Visitor], again.World.FindGuest));
    }

    [Fact]
    public void Accounts_of_older_files_get_a_key_from_whoever_comes_first()
    {
        using var test = Start();
        using var login = TestWorld.LogIn(test.World, "anna", out var session);
        // An empty lock makes the account look like one from an older file. A session doesn't open
        // it then. The first key shown is accepted and kept, so a different key fails afterwards.
        test.World.Arrange(realm => realm.Accounts.Open("anna").Lock = []);
        Assert.Equal(ErrorCode.AutoLoginFail, login.Ask(MessageId.ReqThirdPartyLogin, new Loginproto.cs_session_login { SourceNumber = "anna", Session = session }).Error);
        Assert.Equal(ErrorCode.NoError, login.Ask(MessageId.CSLoginSignReq, WayIn.Show(new LoginClaim("anna", "her key"))).Error);
        Assert.Equal(ErrorCode.ErrorPassword, login.Ask(MessageId.CSLoginSignReq, WayIn.Show(new LoginClaim("anna", "a guess"))).Error);
    }

    [Fact]
    public void Nobody_else_on_the_machine_can_read_the_file()
    {
        if (OperatingSystem.IsWindows())
            return;
        File.Create(RealmPath).Dispose();
        // 0x1A4 is octal 644, which lets everybody read the file. Starting the servers must narrow
        // it, and the files that they create beside it, to reading and writing by the owner.
        File.SetUnixFileMode(RealmPath, (UnixFileMode)0x1A4);
        using var test = Start();
        Assert.All(Directory.GetFiles(folder), file => Assert.Equal(UnixFileMode.UserRead | UnixFileMode.UserWrite, File.GetUnixFileMode(file)));
    }

    [Fact]
    public void A_file_is_played_that_belongs_to_somebody_else_and_is_open_to_all()
    {
        const uint Nobody = 65534;
        Assert.SkipUnless(OperatingSystem.IsLinux() && Environment.IsPrivilegedProcess, "Only the administrator can make such a file.");
        SaveTreasure();
        // 0x1FF is octal 777 and 0x1B6 is octal 666. The other user may therefore write the file
        // and create a journal in the folder, but he doesn't own the file and so can't change its
        // permissions.
        File.SetUnixFileMode(folder, (UnixFileMode)0x1FF);
        File.SetUnixFileMode(RealmPath, (UnixFileMode)0x1B6);
        var administrator = UseFilesAs(Nobody);
        try
        {
            Assert.Equal(Treasure, SavedCoins());
        }
        finally
        {
            // The change of user holds for the thread. Without this step, later work on the same
            // thread would go on with the other user's permissions.
            UseFilesAs(administrator);
        }

        Assert.Empty(troubles);
    }

    [Fact]
    public void A_second_program_is_kept_out_until_the_first_has_gone()
    {
        SaveTreasure();
        using (var first = Start())
        {
            Assert.Equal(RealmTroubleKind.InUse, Assert.Throws<RealmFileException>(() => Start()).Trouble.Kind);
            // The refused start must not disturb the first program, which can still save a change.
            // The refusal arrives as an exception and adds nothing to `troubles`.
            first.World.Give(SampleNames.Ruler, AwardItemType.COIN, 1);
        }
        Assert.Equal(Treasure + 1, SavedCoins());
        Assert.Empty(troubles);
    }

    [Fact]
    public void A_second_program_is_kept_out_while_the_first_still_looks_at_the_journal_after_a_crash()
    {
        SaveTreasure();
        Execute("PRAGMA application_id = 0");
        var (file, journal) = PlayOlderProgram("DELETE FROM parts WHERE kind = 'none'");
        File.WriteAllBytes(RealmPath, file);
        File.WriteAllBytes(RealmPath + "-wal", journal);

        // The servers report the copy of an older program's file in the middle of opening it.
        var isKeptOut = false;
        using var first = new TestWorld(new LocalWorldOptions
        {
            Tables = "",
            Time = time,
            RealmFile = RealmPath,
            Trouble = _ => isKeptOut = IsSecondProgramKeptOut(),
        });
        Assert.True(isKeptOut);
        Assert.Equal(Treasure, first.World.Look(SampleNames.Ruler, ruler => ruler.Record.Coin));
    }

    [Fact]
    public void A_realm_file_of_a_later_version_is_refused_and_not_changed()
    {
        SaveTreasure();
        Execute("PRAGMA user_version = 1000");
        // Execute has closed its connection, so the new version number is already in the file when
        // the bytes are read for comparison.
        var bytes = File.ReadAllBytes(RealmPath);
        Assert.Equal(RealmTroubleKind.TooNew, Assert.Throws<RealmFileException>(() => Start()).Trouble.Kind);
        Assert.Equal(bytes, File.ReadAllBytes(RealmPath));
    }

    [Fact]
    public void A_file_opens_that_lacks_todays_parts_and_has_others_that_are_due()
    {
        SaveTreasure();
        // Renaming does two things at once: the file lacks two kinds of parts that the program
        // expects, and it holds two unknown kinds that are due. The camp must then begin anew at
        // level 1, while the coins stay.
        Execute($"UPDATE parts SET kind = 'Retired' || kind, due = 1 WHERE kind IN ('{nameof(CampYard)}', '{nameof(WorldTrend)}')");
        using var test = Start();
        var (game, start) = test.Enter(SampleNames.Ruler);
        using var _ = game;
        Assert.Equal(Treasure, start.PlayerData.Coin);
        Assert.Equal(1u, game.Ask<CampStateAck>(MessageId.ReqCampState, new ReqCampState { Types_ = { CampType.BaseCamp } }).States[0].Level);
        Assert.Empty(troubles);
    }

    [Fact]
    public void An_adventure_that_the_tables_have_lost_keeps_nobody_out()
    {
        int[] lost;
        using (var test = Start())
        {
            test.Enter(SampleNames.Ruler).Game.Dispose();
            lost = test.World.Look(SampleNames.Ruler, static ruler => ruler.Get<Adventures>().All.Select(static adventure => adventure.Eid).ToArray());
        }

        var log = new List<string>();
        using var again = new TestWorld(new LocalWorldOptions { Tables = "", Time = time, RealmFile = RealmPath, Log = log.Add });
        // The rows are deleted after the start but before the ruler enters, so his saved
        // adventures point to nothing when he comes.
        again.World.Arrange(realm => realm.Tables.Get<NewAdvEventTable>().delete(row => lost.Contains(row.ID)));
        again.Enter(SampleNames.Ruler).Game.Dispose();
        Assert.DoesNotContain(again.World.Look(SampleNames.Ruler, static ruler => ruler.Get<Adventures>().All.ToArray()), adventure => lost.Contains(adventure.Eid));
        // Each dropped adventure must be named in the log. The space after the id keeps 12 from
        // matching 123.
        Assert.All(lost, id => Assert.Contains(log, line => line.Contains($"adventure {id} ")));
    }

    [Fact]
    public void A_full_disk_refuses_what_it_cant_keep_and_says_so_every_ten_minutes()
    {
        var many = new CSUpdateUserAttrsForCli { Attrs = new Shareproto.UserAttrs() };
        // Fills the whole range of keys except the end key, so that the request needs more room
        // than the file has.
        for (var key = USER_ATTR.CLI_WEEK_START_KEY; key < USER_ATTR.CLI_WEEK_END_KEY; key++)
            many.Attrs.Attr.Add(new Shareproto.UserAttr { Key = key, Value = 1 });
        SaveTreasure();
        using (var test = Start())
        {
            using var game = test.Enter(SampleNames.Ruler).Game;
            RealmFile file = null!;
            test.World.Arrange(realm => file = realm.Store.File);
            file.LimitGrowth(0);
            // Both attempts are refused but cause one report. Ten minutes later, two more refusals
            // add just one more.
            for (var attempt = 0; attempt < 2; attempt++)
                Assert.Equal(ErrorCode.DataError, game.Ask(MessageId.CSUpdateUserAttrsForCli, many).Error);
            Assert.Equal(RealmTroubleKind.DiskFull, Assert.Single(troubles).Kind);
            time.Pass(TimeSpan.FromMinutes(10));
            for (var attempt = 0; attempt < 2; attempt++)
                Assert.Equal(ErrorCode.DataError, game.Ask(MessageId.CSUpdateUserAttrsForCli, many).Error);
            Assert.Equal([RealmTroubleKind.DiskFull, RealmTroubleKind.DiskFull], troubles.Select(static trouble => trouble.Kind));

            file.LimitGrowth(10_000);
            // A refused change must not linger in memory either: the value is still 0, not the 1
            // that was sent.
            Assert.Equal(0u, test.World.Look(SampleNames.Ruler, ruler => ruler.ReadAttribute(USER_ATTR.CLI_WEEK_START_KEY)));
            Assert.Equal(ErrorCode.NoError, game.Ask(MessageId.CSUpdateUserAttrsForCli, many).Error);
        }
        Assert.Equal(Treasure, SavedCoins());
        Assert.Equal(2, troubles.Count);
    }

    [Fact]
    public void Where_no_file_can_be_made_the_game_is_played_without()
    {
        File.WriteAllText(RealmPath, "");
        // The path leads through an ordinary file as if it were a folder, so neither the folder
        // nor the realm's file can be created.
        using var test = Start(Path.Combine(RealmPath, "no folder", "realm.db"));
        test.Enter("guest").Game.Dispose();
        Assert.Equal(RealmTroubleKind.NotSaved, Assert.Single(troubles).Kind);
    }

    /// <summary>Makes the calling thread access files with the permissions of the given user. Returns the id of the previous user.</summary>
    [LibraryImport("libc", EntryPoint = "setfsuid")]
    private static partial uint UseFilesAs(uint user);

    private void SaveTreasure()
    {
        // The program closes at the end of the method, so callers find the coins in the file
        // itself and not in a journal.
        using var test = Start();
        test.World.Arrange(SampleNames.Ruler, ruler => ruler.Record.Coin = Treasure);
    }

    private uint SavedCoins()
    {
        // Starts the servers completely, so whatever they do and report on opening a file happens
        // here too, including the entries in `troubles`.
        using var test = Start();
        return test.World.Look(SampleNames.Ruler, ruler => ruler.Record.Coin);
    }

    /// <summary>Runs an SQL command on the save file, and marks the file as written by an older version of the program.</summary>
    /// <returns>Copies of the save file and its journal. As after a crash, the latest changes are only in the journal.</returns>
    private (byte[] File, byte[] Journal) PlayOlderProgram(string sql)
    {
        // Without pooling, the connection really closes at the end of the method, and SQLite then
        // moves the journal into the file.
        using var database = new SqliteConnection($"Data Source={RealmPath};Pooling=False");
        database.Open();
        using var command = new SqliteCommand($"PRAGMA user_version = 1; {sql}", database);
        command.ExecuteNonQuery();
        // Both files are read before the connection closes. Afterwards the real files differ from
        // these copies, so callers must write the copies back to get the state after a crash.
        return (File.ReadAllBytes(RealmPath), File.ReadAllBytes(RealmPath + "-wal"));
    }

    private void Execute(string sql)
    {
        using var database = new SqliteConnection($"Data Source={RealmPath};Pooling=False");
        database.Open();
        using var command = new SqliteCommand(sql, database);
        command.ExecuteNonQuery();
    }
}
