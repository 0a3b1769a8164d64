/*
 * Fills a row of opponent cards from the server and lets the player scroll it. Refresh empties the
 * row and requests a list; the reply arrives in OnOpponentListAck, which sorts it and passes it to
 * UpdateEnemyEntrys. The button sends the same request but also sets lockedUntil, from which
 * OnUpdate derives the countdown.
 */
using System.Numerics;
using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.Net;
using Hufu.Game.Ui;
using NetMsg;

namespace Hufu.Pages.Arena;

/// <summary>
/// The row of opponents with an arrow on each side, and a button that requests new opponents. After each click the button is locked for a few
/// seconds.
/// </summary>
public sealed class OpponentRow : PagePart
{
    private const int REFRESH_ENEMY_TIME = 5;
    private const float SlideWay = 50;
    private const float SlideSeconds = 0.3f;
    private const float SlideGap = 0.1f;

    /// <summary>The arrow on the left or right is only shown if at least this much of the row is scrolled out of view on that side.</summary>
    private const float Hidden = 100;

    public ScrollView EnemyRoot;
    public PvpEnemyEntry[] Cards;
    public Button RefreshBtn;
    public Node ArrowLeft;
    public Node ArrowRight;

    /// <summary>
    /// X of each card at rest, read once on waking, before any animation shifts the cards.
    /// </summary>
    private float[] places = [];
    private int count;
    private double lockedUntil;
    /// <summary>
    /// Last countdown written to the button. The initial -1 matches no real value, so the first
    /// update sets the text.
    /// </summary>
    private int shownSeconds = -1;

    private float Scrolled => EnemyRoot.Panel.ClipOffset.X;

    /// <summary>
    /// Distance left to scroll until the last card's X mirrors the first card's. With the first
    /// card at -300, the last at 500 and no scrolling, 200 is left.
    /// </summary>
    private float Beyond => count == 0 ? 0 : places[count - 1] + places[0] - Scrolled;

    protected override void OnWake()
    {
        places = [.. Cards.Select(static card => card.Node.LocalPosition.X)];
        RefreshBtn.Click.Set(OnReqOpponentList);
        Events.Of(ArrowLeft).Click.Set(() => Slide(-Scrolled));
        Events.Of(ArrowRight).Click.Set(() => Slide(Beyond));
    }

    protected override void Follow(Following on) => on.Handle(MessageId.CSGetArenaOpponentList, OnOpponentListAck);

    protected override void Refresh()
    {
        UpdateEnemyEntrys([]);
        NetHelper.reqGetOpponentList();
    }

    protected override void OnUpdate()
    {
        ArrowLeft.Active = Scrolled >= Hidden;
        ArrowRight.Active = Beyond >= Hidden;
        // Rounds up, so 4.2 seconds show as 5, and 0 appears only when the lock has expired.
        var left = (int)Math.Ceiling(Math.Max(0, lockedUntil - Time.RealNow));
        if (left != shownSeconds)
            RefreshBtn.Text = (shownSeconds = left) > 0 ? Util.Fill("LOC_UI_PVP_REFRESH_ENEMY_2", left) : Util._T("LOC_UI_PVP_REFRESH_ENEMY_1");
    }

    private void OnReqOpponentList()
    {
        if (Time.RealNow < lockedUntil)
            return;
        lockedUntil = Time.RealNow + REFRESH_ENEMY_TIME;
        NetHelper.reqGetOpponentList();
    }

    private void OnOpponentListAck(NetMessage message)
    {
        if (Util.BodyOf<SCGetArenaOpponentListAck>(message) is { } reply)
            UpdateEnemyEntrys([.. (reply.Ranklist?.Rankinfo ?? []).OrderBy(static rival => rival.Rank).Take(Cards.Length)]);
    }

    private void UpdateEnemyEntrys(Shareproto.RankInfo[] rivals)
    {
        count = rivals.Length;
        EnemyRoot.Stop();
        EnemyRoot.MoveRelative(new Vector2(Scrolled, 0));
        foreach (var (i, card) in Cards.Index())
        {
            // A fade still running from the previous list would keep moving this card.
            Tween.StopAll(card.Node);
            if (!(card.Node.Active = i < count))
                continue;
            card.InitData(rivals[i]);
            // Hides the card at once, because its tween waits first: card 2 starts after 0.2
            // seconds.
            Appear(0);
            Tween.Value(0, 1, SlideSeconds, Appear, card.Node).Ease(Easing.InOut).After(SlideGap * i).InRealTime().Then(EnemyRoot.InvalidateBounds);

            void Appear(float share)
            {
                card.Node.Get<Widget>()!.Alpha = share;
                card.Node.LocalPosition = card.Node.LocalPosition with { X = places[i] - SlideWay * (1 - share) };
            }
        }
    }

    /// <summary>
    /// MoveRelative lowers Scrolled by the X it gets, so passing the difference lands exactly on
    /// the tween's value.
    /// </summary>
    private void Slide(float way) =>
        Tween.Value(Scrolled, Scrolled + way, SlideSeconds, to => EnemyRoot.MoveRelative(new Vector2(Scrolled - to, 0)), Node).Ease(Easing.OutCubic).InRealTime();
}
