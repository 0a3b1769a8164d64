using Hufu.Game.Tutorial;
using Hufu.Game.Ui;
using static Hufu.Game.Core.Const.Menu;

namespace Hufu.Play.Tests.Guide;

/// <summary>
/// The tutorial has several variants, called tracks. Checks that a new player who only follows the tutorial reaches the end of a track, also after
/// interruptions.
/// </summary>
public sealed class TrackTests : IDisposable
{
    private const int TapsBeforeInterruption = 2;

    private readonly PlayedGame game = new();

    public enum Trouble
    {
        None,
        LostLink,
        Restart,
    }

    /// <summary>
    /// The runs to test. To test other runs, list them in the environment variable HUFU_TRACKS, separated by commas. Each run has the form
    /// <c>track:country:interruption</c>, for example "2:5:Restart". The track is the number of the tutorial's variant. The country is the id of the
    /// country that the player chooses. The interruption is a value of <see cref="Trouble"/>. A run begins at the first lesson of the tutorial. To
    /// begin at a later lesson, add the lesson's number at the end, for example "2:5:Restart:12". Such a run must still name a country, but the
    /// country has no effect.
    /// </summary>
    public static TheoryData<int, int, Trouble, int> Careers
    {
        get
        {
            var careers = Environment.GetEnvironmentVariable("HUFU_TRACKS") ?? "1:3:None,3:3:None,4:5:None,2:6:LostLink,1:6:Restart";
            return [.. careers.Split(',').Select(static career => career.Split(':')).Select(static career =>
                (int.Parse(career[0]), int.Parse(career[1]), Enum.Parse<Trouble>(career[2]), int.Parse(career.ElementAtOrDefault(3) ?? "1")))];
        }
    }

    /// <summary>The page on which the tutorial highlights something by darkening the rest of the screen. Null if the screen isn't darkened.</summary>
    private static MenuPanel? VeiledPage =>
        MenuManager.Existing?.ShowPanels.OfType<TutorialControllerBase>().FirstOrDefault(static lesson => lesson.BlackPage.Node.ActiveInTree)?.BlackPage.Card
            ?.Node.GetInParents<MenuPanel>();

    public void Dispose() => game.Dispose();

    [Theory]
    [MemberData(nameof(Careers))]
    public void Following_the_tutorial_s_finger_leads_to_the_end_of_the_track(int track, int country, Trouble trouble, int firstRow)
    {
        var player = firstRow > 1 ? game.BeginAt((uint)firstRow, (uint)track) : new FollowTheFinger(game) { Force = country };
        if (firstRow == 1)
        {
            game.World.Interference.Configuration["ExamineUseTutorialType"] = track;
            game.Start(GuidedPlayer.Account);
            game.Enter();
        }

        var row = 0;
        var taps = 0;
        var interrupted = new HashSet<int>();
        var veiled = new SortedSet<string>();
        player.Before = _ =>
        {
            if (TutorialSystem.Instance.CurrentId is var current && current > row)
            {
                Assert.True(row == 0 || game.World.Look(GuidedPlayer.Account, static ruler => ruler.Record.NewGuide) >= row, $"Row {row} was never reported.");
                row = current;
                taps = 0;
            }

            taps++;
            if (VeiledPage is { } page and not TutorialControllerBase)
                veiled.Add(page.PageName);
            PlayedGame.Keep($"guide-{track}-{row:00}-{taps:00}");
            if (taps > TapsBeforeInterruption && interrupted.Add(row))
                Interrupt(trouble);
        };
        for (var isThere = false; !isThere;)
        {
            player.Until(() => (isThere = TutorialSystem.Instance.IsCompleteNewGuide()) || GuidedPlayer.CommandsAlone == true);
            if (isThere)
                break;
            game.EndMiniWar(isWon: true);
            player.Until(static () => GuidedPlayer.CommandsAlone != true);
        }

        if (track == 1 && firstRow == 1)
            Assert.Equal($"{PAGE_CITY_CITY_HALL_QUEST} {PAGE_TAVERN_FEAST_UI}", string.Join(' ', veiled));

        var fewestHeroes = track == 3 ? 1 : 3;

        // Upper limit for the number of heroes. If the player has more, the tutorial has given them some heroes twice.
        var mostHeroes = track == 1 ? 4 : 12;
        Assert.InRange(PlayerData.Instance.Heroes.Count, fewestHeroes, mostHeroes);
    }

    private void Interrupt(Trouble trouble)
    {
        if (trouble == Trouble.LostLink)
            game.World.DropClients();
        else if (trouble == Trouble.Restart)
            game.Start(GuidedPlayer.Account);
    }
}
