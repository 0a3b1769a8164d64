/*
 * Picks an icon and a text key from the feature number, fills the popup when it is prepared, and
 * tells the tutorial guide when it closes.
 */
using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.Ui;
using static Hufu.Game.Core.Const.TutorialGuide;

namespace Hufu.Pages.Common;

/// <summary>Announces a feature that the tutorial has unlocked. <c>InitialData</c> is the number of the feature.</summary>
public sealed class UnlockNewFunctionUI : PopupPage
{
    public Node Shade;
    public Sprite Icon;
    public Label FunctionName;
    public Label Description;

    protected override void _init_() => LeaveBy(Shade);

    protected override void _prepare_()
    {
        // One subject word builds both text keys, so TEAMS needs LOC_UNLOCK_TEAMS and
        // LOC_UNLOCK_TEAMS_DESC. Other numbers, and null, fall back to the quests.
        var (icon, subject) = InitialData switch
        {
            2 => ("MainTroops", "TEAMS"),
            5 => ("MainHeroes", "TEACHING"),
            _ => ("MainGoal", "QUESTS"),
        };
        Icon.SpriteName = icon;
        FunctionName.Text = Util._T($"LOC_UNLOCK_{subject}");
        Description.Text = Util._T($"LOC_UNLOCK_{subject}_DESC");
        Audio.Play("FeatureOpened");
    }

    protected override void _submit_() => this.TellGuide(EVENT_UNLOCK_NEW_FUNCTION_UI_HIDE);
}
