/*
 * Fills the result screen of a finished duel from the state of its VSController2. Show sets the
 * texts, pictures and round signs once, and stores how far the two rings should fill. OnUpdate
 * then grows the rings from empty to these targets. The left hero is treated as the player's, so a
 * win means that the left side won.
 */
using Hufu.Engine;
using Hufu.Game.Core;

namespace Hufu.Pages.Duel;

/// <summary>The result of a duel: the outcome, both heroes, the health that the player's hero has left, and the damage dealt.</summary>
public sealed class VSResult : Component
{
    /// <summary>
    /// The victory value for a draw. Any value other than this one and VSController2.Won is shown
    /// as a defeat.
    /// </summary>
    private const int Drawn = 3;
    private const string WinSound = "2055";
    private const string OtherSound = "2056";

    /// <summary>The fill amount at which a ring looks complete. The rings have a gap at the bottom.</summary>
    private const float FullRing = 0.75f;
    /// <summary>
    /// A ring that ends at the full 0.75 takes 0.75 / 0.6 = 1.25 seconds; smaller shares finish
    /// sooner.
    /// </summary>
    private const float FillPerSecond = 0.6f;

    private static readonly Color dull = Color.Parse("A8ACB4");

    public Sprite ZhuanPanSprite;
    public Sprite ShowZiFirst;
    public Sprite ShowZiScoend;
    public Label Verdict;

    /// <summary>Explains what decided the duel.</summary>
    public Label Reason;

    public Sprite RightBottomBg;
    public Image HeroPaint;
    public Image OpponentPaint;
    public Node EffectSuccessOne;
    public Node EffectSuccessTwo;
    public Label RightBot_LeftName;
    public Label RightBot_LeftNumber;
    public Label RightBot_RightName;
    public Label RightBot_RightNumber;
    public Label RightBot_TiLiNum;
    public Label RightBot_HurtNum;
    public Label RightBot_RoundNum;
    public Sprite RightBot_TiLiSprite;
    public Sprite RightBot_HurtSprite;
    public Sprite[] RightBot_Rounds;
    public Button ReturnButton;

    /// <summary>
    /// Final fill amounts of the two rings, not health points: Show sets them and OnUpdate
    /// approaches them.
    /// </summary>
    private float mCurrentHP;
    private float mCurrentHurt;

    public void Show(VSController2 duel, int victory)
    {
        var isWin = victory == VSController2.Won;
        var left = duel.LeftHero;
        var right = duel.RightHero;
        Audio.Play(isWin ? WinSound : OtherSound);
        Node.Active = true;
        ShowOutcome(isWin);
        Verdict.Text = Util._T(victory switch
        {
            VSController2.Won => "LOC_VS_WON",
            Drawn => "LOC_VS_DRAWN",
            _ => "LOC_VS_LOST",
        });
        Reason.Text = ReasonOf(left, right, isWin, isDrawn: victory == Drawn);

        HeroPaint.Texture = ResourceManager.getHeroIconByPaintId(left.Who.PaintId);
        OpponentPaint.Texture = ResourceManager.getHeroIconByPaintId(right.Who.PaintId);
        RightBot_LeftName.Text = Util._T(left.Who.NameKey);
        RightBot_LeftNumber.Text = $"{left.Strength}";
        RightBot_RightName.Text = Util._T(right.Who.NameKey);
        RightBot_RightNumber.Text = $"{right.Strength}";
        mCurrentHP = ShowShare(RightBot_TiLiNum, RightBot_TiLiSprite, left.CurrentHP, left.MaxHP);
        // The damage dealt is the health that the right hero has lost. With 45 of 150 left, it is
        // 105 of 150, or 70%.
        mCurrentHurt = ShowShare(RightBot_HurtNum, RightBot_HurtSprite, right.MaxHP - right.CurrentHP, right.MaxHP);
        RightBot_RoundNum.Text = $"{duel.CurrentRound}";
        for (var i = 0; i < RightBot_Rounds.Length; i++)
        {
            // Signs beyond the last round played are hidden. A played round without an action has
            // an empty sign name and gets the general picture for a finished round.
            if (RightBot_Rounds[i].Node.Active = i < duel.CurrentRound)
                RightBot_Rounds[i].SpriteName = VSInputInfo.SignOf(duel.GetInput(isLeft: true, i)) is { Length: > 0 } sign ? sign : VSInputInfo.Done;
        }
    }

    protected override void OnUpdate()
    {
        // The minimum stops each ring exactly at its target, so further updates change nothing.
        RightBot_TiLiSprite.FillAmount = MathF.Min(mCurrentHP, RightBot_TiLiSprite.FillAmount + FillPerSecond * Time.RealDelta);
        RightBot_HurtSprite.FillAmount = MathF.Min(mCurrentHurt, RightBot_HurtSprite.FillAmount + FillPerSecond * Time.RealDelta);
    }

    /// <summary>
    /// Checks the cases from the clearest to the least clear, and the order matters. Both heroes
    /// fallen must come before one fallen, since the second test would also match it. The later
    /// cases can then rely on both heroes being alive.
    /// </summary>
    private static string ReasonOf(VSHero2 left, VSHero2 right, bool isWin, bool isDrawn)
    {
        if (left.IsDead && right.IsDead)
            return Util._T("LOC_VS_REASON_BOTH");
        if (left.IsDead || right.IsDead)
            return Util.Fill("LOC_VS_REASON_FALL", Util._T((left.IsDead ? left : right).Who.NameKey));
        if (isDrawn)
            return Util._T("LOC_VS_REASON_EVEN");

        var winner = isWin ? left : right;
        var loser = isWin ? right : left;
        // Compares shares of the maximum, not points, because the maximums can differ: 60 of 100
        // beats 70 of 150. The casts prevent integer division, which would turn both shares into
        // 0. Equal shares don't count as ahead.
        var isAhead = (float)winner.CurrentHP / winner.MaxHP > (float)loser.CurrentHP / loser.MaxHP;
        if (isAhead)
            return Util._T("LOC_VS_REASON_HEALTH");

        // In a siege, the attacker loses a duel that has no clear winner.
        return Util._T("LOC_VS_REASON_ATTACK");
    }

    /// <summary>Shows a part of a whole as a percentage. Also empties the ring, so that an animation can fill it afterwards.</summary>
    /// <returns>Fill amount of the ring at the end of the animation.</returns>
    private static float ShowShare(Label number, Sprite ring, int part, int whole)
    {
        // Integer division rounds the percentage down, while the ring keeps the fraction. For 70
        // of 150, the label says 46% and the ring ends at 0.75 * 70 / 150 = 0.35.
        number.Text = $"{100 * part / whole}%";
        ring.FillAmount = 0;
        return FullRing * part / whole;
    }

    /// <summary>
    /// Knows only win or no win, so a draw gets the same dull look as a defeat; only the verdict
    /// and reason texts tell them apart.
    /// </summary>
    private void ShowOutcome(bool isWin)
    {
        EffectSuccessOne.Active = EffectSuccessTwo.Active = isWin;
        ZhuanPanSprite.SpriteName = isWin ? "DuelWheelWin" : "DuelWheelFail";
        ShowZiFirst.SpriteName = isWin ? "VSAcount_successwanzi" : "VSAcount_shizi";
        ShowZiScoend.SpriteName = isWin ? "VSAcount_successzi" : "VSAcount_baizi";
        RightBottomBg.Color = isWin ? Color.White : dull;
        if (isWin)
            ZhuanPanSprite.Node.Get<ClipPlayer>()!.Play("duel_wheel");
    }
}
