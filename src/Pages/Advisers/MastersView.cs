using Hufu.Engine;
using Hufu.Game.Ui;
using Hufu.Protocol;
using Hufu.Tables;
using static Hufu.Game.Core.Const.Menu;

namespace Hufu.Pages.Advisers;

/// <summary>Lets the player search for a master. Masters are heroes who accept duels and give lessons.</summary>
public sealed class MastersView : SubPanel
{
    private static readonly GoalType[] wishes = [GoalType.VS_PRACTICE, GoalType.LEARN_PROPERTY, GoalType.LEARN_SKILL];

    /// <summary>Buttons that lead to a duel, a lesson in an attribute, and a lesson in a skill.</summary>
    public Button[] Ways;
    public Label LearnTimesLabel;

    protected override void OnWake()
    {
        foreach (var (way, wish) in Ways.Zip(wishes))
            Door.Lead(way, PAGE_HEROGUIDEVS, wish);
    }

    protected override void Follow(Following on) => on.Hear(Player.PlayerAttributeData.OnAttributeChanged, Refresh);

    protected override void Refresh() => LearnTimesLabel.Text =
        $"{Player.PlayerAttributeData.GetUserAttrValue(USER_ATTR.CLI_FOREVER_LEARN_TIMES)}/{PlayerCommonDataTable.Instance.random()?.HeroLearnTimes}";
}
