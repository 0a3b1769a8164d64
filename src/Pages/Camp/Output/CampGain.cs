using Hufu.Engine;
using Hufu.Game.Ui;
using NetMsg;

namespace Hufu.Pages.Camp;

/// <summary>Plays effects and sounds when the player collects what a building has produced.</summary>
public sealed class CampGain : Component
{
    public CampType Kind;

    /// <summary>Effects for collected resources, in this order: in the yard, at the currency bar, and in the resource area.</summary>
    public SfxAboveUI[] Sfx;

    /// <summary>Rising numbers that show the collected amount: one above the building in the yard, and one below the currency bar.</summary>
    public RisingNumber[] Tweens;

    public Node NumberNode;
    public Label Number;

    public void Show(uint amount, Node hint, bool isAll, bool isInValley)
    {
        var isMarket = Kind == CampType.MarketCamp;
        if (isMarket || Kind == CampType.FarmlandCamp)
            Audio.Play(isMarket ? CampSounds.Money : CampSounds.Provisions);
        Number.Text = $"+{amount}";
        NumberNode.LocalPosition = hint.LocalPosition;
        NumberNode.Active = isInValley != isMarket;
        var effect = Sfx[isMarket || isAll ? 0 : 2];
        effect.Node.ShowAnew();
        if (!isInValley)
            Tweens[0].Show(Number.Text);
        CancelCalls();
        CallLater(RisingNumber.Seconds, HideNumber);

        const float secondsBeforeEnd = 1;
        CallLater(effect.LifeTime - secondsBeforeEnd, ShowAtCurrencyBar);
    }

    public void Hide()
    {
        CancelCalls();
        HideNumber();
        foreach (var effect in Sfx)
            effect.Node.Active = false;
        foreach (var number in Tweens)
            number.Hide();
    }

    private void CancelCalls()
    {
        CancelLater(HideNumber);
        CancelLater(ShowAtCurrencyBar);
    }

    private void HideNumber() => NumberNode.Active = false;

    private void ShowAtCurrencyBar()
    {
        Sfx[1].Node.ShowAnew();
        Tweens[1].Show(Number.Text);
    }
}
