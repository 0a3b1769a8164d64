/*
 * Plays the opening rows of the tutorial and checks its words: the welcome, the lines of the first
 * heroes and the guide's talk about the hunts. Two tests hand the Add method of a list to the
 * player's Before, so the list holds a description of each of his actions in order. The texts are
 * then found by the end of an entry, and their order by its index.
 */
using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.Tutorial;
using Hufu.Game.World;
using Hufu.Pages.Tutorial;

namespace Hufu.Play.Tests.Guide;

/// <summary>Tests what the tutorial says to new players in its first parts.</summary>
public sealed class FirstRowsTests : IDisposable
{
    private readonly PlayedGame game = new();

    public void Dispose() => game.Dispose();

    [Fact]
    public void A_newcomer_is_told_what_to_choose_and_then_welcomed_by_name()
    {
        var player = game.BeginAt(2);
        var heard = new List<string>();
        player.Before = heard.Add;
        player.UntilDone(2);
        // The placeholders are filled from the player's force and city, so this must come after
        // row 2, in which he chooses.
        var welcome = Util._T("LOC_GUIDE_BORN_END")
            .Replace("$forcename$", ForceLook.Name(PlayerData.Instance.ForceId), StringComparison.Ordinal)
            .Replace("$borncityname$", Util.CityName(PlayerData.Instance.CampCityId), StringComparison.Ordinal);
        // The entry right before the choice must be the instruction. If no choice was recorded,
        // the index is negative and the test fails.
        var choice = heard.IndexOf("his choice");
        Assert.EndsWith(Util._T("LOC_GUIDE_BORN_2"), heard[choice - 1], StringComparison.Ordinal);
        Assert.EndsWith(welcome, heard[^1], StringComparison.Ordinal);
    }

    [Fact]
    public void Each_of_the_first_heroes_speaks_for_two_seconds_before_any_can_be_looked_at()
    {
        game.BeginAt(3).Until(static () => Scenes.FindComponent<ChooseFirstHeroActionChoose>() is { ChooseNode.ActiveInTree: true });
        var choice = Scenes.FindComponent<ChooseFirstHeroActionChoose>()!;
        var began = Time.Now;
        var lines = new HashSet<string>();
        // A hero is tapped again and again while the lines run, and none of these taps may open
        // the info. Three lines of two seconds each make the six seconds expected below.
        while (choice.ChooseDialog.Text != Util._T("LOC_DIALOG_0002_0009"))
        {
            lines.Add(choice.ChooseDialog.Text);
            PlayedGame.Tap(choice.Heroes[0].Node);
            PlayedGame.Step(10);
        }

        Assert.Equal(3, lines.Count);
        Assert.Equal(6, Time.Now - began, 0.5);
        Assert.False(choice.InfoNode.Active);
        // The same kind of tap works once the lines are over, so the earlier taps failed because
        // of the talk.
        PlayedGame.Tap(choice.Heroes[1].Node);
        game.Until(() => choice.InfoNode.Active);
        PlayedGame.Step(60);
        PlayedGame.Keep("first-hero");
        // A luck of 80 must be drawn as 0.80; the tolerance also accepts 0.79 or 0.81.
        Assert.Equal(choice.Heroes[1].HeroData.Luck / 100f, choice.Info.RadarChart.Polygon.Shown[2], 0.011f);
    }

    [Theory]
    [InlineData(1, 7, "LOC_GUIDE_SECOND_QUEST")]
    [InlineData(2, 15, "LOC_GUIDE_THIRD_QUEST")]
    public void The_guide_speaks_in_place_of_the_hunts_own_talk(uint track, uint row, string line)
    {
        var player = game.BeginAt(row, track);
        var met = new List<string>();
        player.Before = met.Add;
        // Runs until the tutorial has moved past this row, so the record covers the whole of it.
        player.Until(() => TutorialSystem.Instance.CurrentId > row);
        Assert.Contains(met, what => what.EndsWith(Util._T(line), StringComparison.Ordinal));

        // Find the moment when the player accepts the quest. This is the last tap on a button at which the tutorial's finger points. From then on,
        // the quest's own dialog must not open, because the tutorial shows another text instead.
        var lastHint = met.FindLastIndex(static what => what.EndsWith("the finger", StringComparison.Ordinal));
        Assert.DoesNotContain(met[lastHint..], static what => what.StartsWith(Const.Menu.PAGE_DIALOG, StringComparison.Ordinal));
    }
}
