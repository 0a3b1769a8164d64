using Hufu.Engine;
using Hufu.Game.Core;

namespace Hufu.Pages.Guild;

/// <summary>One kind of donation: how much of the resource the guild has, the cost and the award, and the number of donations left today.</summary>
public sealed class GuildGift : Component
{
    public Label InStore;
    public Label Merit;
    public Label Liveness;
    public Label OnceNumber;
    public Label Times;
    public Button DonBtn;

    public GiftKind Kind { get; private set; }

    /// <summary>Maximum amount of the shown resource that the guild can store.</summary>
    public int Limit { get; set; }

    public int Stock
    {
        get;
        set => InStore.Text = Util.GetNumber(field = Math.Min(value, Limit));
    }

    public void Init(GiftKind kind, Action give)
    {
        Kind = kind;
        Merit.Text = $"+{kind.Award}";
        Liveness.Text = $"+{kind.Activity}";
        DonBtn.Click.Set(give);
    }

    public void ShowLeft(uint times)
    {
        Times.Text = $"{Util._T("LOG_GUILD_DONATE_DONANTE")} ({times}/{Kind.Times})";
        DonBtn.Disabled = times == 0;
        OnceNumber.Text = Util.GetNumber(Kind.Amount);
        OnceNumber.Color = Kind.Held() >= Kind.Amount ? Color.White : Verdict.BadColor;
    }
}
