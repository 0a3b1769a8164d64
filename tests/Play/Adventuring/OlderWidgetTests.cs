/*
 * Builds two kinds of adventure widgets from their layouts and checks the sprites, texts and marks
 * they show for given data. The keeper's page serves merely as a parent for them.
 */
using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.State;
using Hufu.Pages.Adventures;
using NetMsg;

namespace Hufu.Play.Tests.Adventuring;

/// <summary>Tests widgets that no page uses any more. They were made for the first generation of adventures.</summary>
public sealed class OlderWidgetTests : AdventureJourney
{
    private const uint Gift = 1, Bandits = 2, Grain = 3;

    [Fact]
    public void The_ribbon_of_an_adventure_shows_its_state_and_only_finds_name_no_award()
    {
        var page = OpenKeeper().Node;
        (uint Kind, AdvantureEventStatus Status, string Ribbon, string Words)[] cases =
        [
            (Gift, AdvantureEventStatus.InProgress, "Advanture_TipBlue", "HAVE_DEAL_WITH"), (Bandits, AdvantureEventStatus.InProgress, "Advanture_TipRed", "NO_DEAL_WITH"),
            (Bandits, AdvantureEventStatus.Done, "Advanture_Tipgreen", "RECEIVE"), (Grain, AdvantureEventStatus.InProgress, "Advanture_TipBlue", "HAVE_DEAL_WITH"),
            (Grain, AdvantureEventStatus.Invalid, "Advanture_TipRed", "NO_DEAL_WITH"),
        ];
        // The buttons stand 120 apart: places 0 to 4 get y = 300, 180, 60, -60 and -180. That
        // leaves -300 free for the award widget, so nothing overlaps in the picture.
        foreach (var (place, (kind, status, ribbon, words)) in cases.Index())
        {
            var button = Part<AdvantureButton>("adventure-button", 300 - 120 * place);
            button.InitButtonInfo(new AdvantureData.EventData(new AdvantureEvent { Type = kind, Status = status }));
            button.SetSelectedState(place == 0);
            // The award text must be empty for Grain alone, and just the button at place 0 was
            // selected.
            Assert.Equal(
                (ribbon, Util._T("LOC_UI_FONT_SANS_ADVANTURE_TOGGLE_STATE_" + words), kind == Grain, place == 0),
                (button.EventStateTipSprite.SpriteName, button.EventStateLabel.Text, button.AwardDesc.Text == "", button.SelectedBg.Active));
        }

        var gain = Part<AdvantureAwardUI>("adventure-gain", -300);
        gain.init(AdvantureAwardUI.Type.EXP, 240);
        Assert.Equal((false, true, "240"), (gain.Gold.Active, gain.Exp.Active, gain.Value.Text));
        Keep("adventure-older");

        // The layout text gives the part's name and its position, x = 0 and the y passed in. The
        // built node must carry a T.
        T Part<T>(string part, int y)
            where T : Component => LayoutBuilder.Build(LayoutParser.Parse(part, $"{part} 0,{y}"), page).Get<T>()!;
    }
}
