/*
 * Sorts an award into three groups and reveals them in turn. Prepare adds up the player's
 * experience, clones a template for each resource and each item, and makes everything transparent;
 * Reveal then only fades in what Prepare has left in the two lists. Clear destroys those clones
 * and must run before the next Prepare, because Prepare adds to the lists without emptying them. A
 * null award gives empty groups and a gain of 0.
 */
using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.Ui;
using Hufu.Tables;
using NetMsg;

namespace Hufu.Pages.Battle;

/// <summary>The center of the victory page: the player's experience, then the resources, then the items won.</summary>
public sealed class BattleSpoils : Component
{
    private const float FadeSeconds = 0.2f;
    private const float Beat = 0.1f;

    public BattleResultHeroInfo PlayerInfo;
    public Widget PlayerInfoBorder;
    public Widget PlayerInfoTitle;
    public Widget PlayerInfoIcon;
    public Widget PlayerInfoExp;
    public Widget CommonAwardBorder;
    public Widget CommonAwardTitle;
    public ArrangementCenterBalanceInWidth CommonAwardItemsRoot;
    public Node CommonAwardItemTemplate;
    public Widget OtherAwardTitle;
    public ArrangementCenterBalanceInWidth OtherAwardItemsRoot;
    public Node OtherAwardItemTemplate;

    private readonly List<Widget> resources = [];
    private readonly List<Widget> things = [];

    private Widget[] PlayerParts => [PlayerInfoBorder, PlayerInfoTitle, PlayerInfoIcon, PlayerInfoExp];

    public void Prepare(Award? award)
    {
        if (award != null)
            Util.PrintAward(award);
        var exp = 0;
        foreach (var item in award?.Items.Where(static item => item.Num != 0) ?? [])
        {
            var type = (AwardItemType)item.Type;
            var num = (int)item.Num;
            if (type is AwardItemType.HERO or AwardItemType.ITEM)
            {
                Add(things, OtherAwardItemTemplate, OtherAwardItemsRoot).Get<PropItemBox>()!.Init(
                    type, num, (int)item.Id, level: 1, crit: 1, isShowDefaultColor: false, nameC: null, isOpenGetWay: false, numCost: -1,
                    isClassId: false, isShowDetailBuyButton: true);
            }
            else if (type == AwardItemType.EXP)
            {
                // Several entries of experience are added up, because the player has just one bar.
                exp += num;
            }
            else if (type > AwardItemType.LUCK_HERO)
            {
                Add(resources, CommonAwardItemTemplate, CommonAwardItemsRoot).Get<BattleResultCommonAwardUI>()!.init(type, num);
            }
        }

        // The rows are arranged only now, when all their copies exist.
        OtherAwardItemsRoot.Reposition();
        CommonAwardItemsRoot.Reposition();
        // The player must already hold the values from after the battle, because initPlayer works
        // back from them by this gain.
        PlayerInfo.initPlayer(Player, exp);
        CommonAwardBorder.Node.Active = CommonAwardTitle.Node.Active = resources.Count > 0;
        OtherAwardTitle.Node.Active = things.Count > 0;
        foreach (var part in (Widget[])[.. PlayerParts, CommonAwardBorder, CommonAwardTitle, OtherAwardTitle])
            part.Alpha = 0;
    }

    public IEnumerator<Wait> Reveal()
    {
        yield return Wait.For(FadeIn(PlayerParts, FadeSeconds));
        yield return Wait.For(PlayerInfo.startGainExpAnimation());
        FadeIn([CommonAwardBorder, CommonAwardTitle], FadeSeconds);
        // The title starts 0.1 seconds after the border and so is still fading when the resources
        // begin.
        yield return Wait.Seconds(FadeSeconds);
        // FadeIn returns the last animation of its row and would fail on an empty list.
        if (resources.Count > 0)
            yield return Wait.For(FadeIn(resources, Beat));
        FadeIn([OtherAwardTitle], FadeSeconds);
        yield return Wait.Seconds(Beat);
        if (things.Count > 0)
            yield return Wait.For(FadeIn(things, Beat));
    }

    public void Clear()
    {
        foreach (var shown in resources.Concat(things))
            shown.Node.Destroy();
        resources.Clear();
        things.Clear();
    }

    /// <summary>Fades in the widgets one after another. Returns the animation of the last one.</summary>
    private static Tween FadeIn(IEnumerable<Widget> row, float seconds) =>
        row.Select((widget, i) => Tween.Fade(widget, 1, seconds).After(Beat * i).Ease(Easing.OutExpo)).ToList()[^1];

    /// <summary>
    /// Each copy starts active but transparent, and it goes into the list so that Reveal can fade
    /// it in and Clear can destroy it.
    /// </summary>
    private static Node Add(List<Widget> list, Node template, Component root)
    {
        var copy = template.Clone(root.Node);
        copy.Active = true;
        list.Add(copy.Get<Widget>()!);
        list[^1].Alpha = 0;
        return copy;
    }
}
