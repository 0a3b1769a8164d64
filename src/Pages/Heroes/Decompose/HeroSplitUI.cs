using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.Heroes;
using Hufu.Game.State;
using Hufu.Game.Ui;
using NetMsg;

namespace Hufu.Pages.Heroes;

/// <summary>
/// Splits an upgraded hero: the upgrades are lost, and the player gets back the cards that were used for them. The page shows the result before the
/// player confirms.
/// </summary>
public sealed class HeroSplitUI : PopupPage
{
    /// <summary>Type of the request for splitting a hero. With type 0, the server would turn the hero into soul stones instead.</summary>
    private const uint Split = 1;

    public Node ColliderObject;
    public Node CloseButton;
    public HeroCard Risen;
    public HeroCard Kept;

    /// <summary>The kind of card that the player gets back. <see cref="FreedNumber"/> shows how many of these cards they get.</summary>
    public HeroCard Freed;

    public Label FreedNumber;
    public Button SplitButton;

    private bool isSplit;

    private Const.HeroSplitData? Order => InitialData as Const.HeroSplitData;

    protected override void _init_()
    {
        LeaveBy(ColliderObject, CloseButton);
        SplitButton.Click.Set(OnClickSplit);
    }

    protected override void _prepare_()
    {
        isSplit = false;
        if (Player.GetHeroByUid(Order?.Uid ?? 0) is not { } hero)
            return;
        Risen.Show(hero);
        Kept.Show(new LocalHeroData { BaseHeroData = hero.FirstForm, HeroLevel = hero.HeroLevel });
        Freed.Show(new LocalHeroData { BaseHeroData = hero.FirstForm, HeroLevel = 1 });
        FreedNumber.Text = $"x{hero.RealCardNum - 1}";
    }

    protected override void _submit_() => Order?.Callback(isSplit);

    private void OnClickSplit()
    {
        if (Order is not { } order)
            return;
        var request = new CSHeroBreakDownReq { HeroId = { (ulong)order.Uid }, Type = Split };
        MenuManager.Instance.Ask(MessageId.CSHeroBreakDownReq, request, (CSHeroBreakDownAck reply) =>
        {
            isSplit = true;
            MenuHelper.ShowChatTooFastIndicator(Util.Fill("LOC_HERO_SPLIT_DONE", HeroTexts.Name(Freed.HeroData), reply.Items.Sum(static back => back.Num)));
            if (IsShowed)
                Leave();
            else
                order.Callback(isSplit);
        });
    }
}
