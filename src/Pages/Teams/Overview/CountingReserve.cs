using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.State;
using Hufu.Game.Ui;

namespace Hufu.Pages.Teams;

/// <summary>
/// The soldiers in reserve on the team page. The player adds soldiers with items called tokens. While they press a token, the number of tokens to use
/// rises. When they release it, the tokens are used.
/// </summary>
public sealed class CountingReserve : SoldierReserve
{
    private const float CountUpSeconds = 0.15f;
    private const double TipSeconds = 1.5;

    /// <summary>
    /// Seconds until one more token is added while the player keeps pressing. The first value is for the first token, the second value for the second
    /// token, and so on. The last value is also used for all further tokens.
    /// </summary>
    private static readonly float[] PressTimeArray = [0.7f, 0.5f, 0.3f, 0.1f];

    public Label SoldiersTip;

    private SoldierToken? held;
    private float heldSeconds;
    private int counted;
    private float sinceCountUp;
    private int shownSoldiersOfLastToken;
    private bool hasShownGain;
    private bool isInUse;

    protected override string WorthKey => "LOC_UI_TEAMUI_POWER";

    /// <summary>Returns the size of the steps in which the displayed number of soldiers counts up.</summary>
    /// <param name="worth">Number of soldiers that the player gets for one token.</param>
    public static int StepFor(int worth) => Math.Clamp(worth / 1000 * 200, 100, 2000);

    protected override void Follow(Following on)
    {
        base.Follow(on);
        on.Hear<Const.GiveAwardArgs>(Const.UIEvents.EVENT_ON_RECIVE_GIVE_AWARD, OnGiveAward);
        on.AtEnd(() =>
        {
            held = null;
            counted = 0;
            isInUse = false;
            HideSolidersSfx();
        });
    }

    protected override void Wire(SoldierToken token)
    {
        Events.Of(token).Press.Set(isDown => OnPressUseSoldier(token, isDown));
        Events.Of(token).Click.Set(() => ReqUseSoldierItem(token.Item, 1));
    }

    protected override void OnUpdate()
    {
        if (held is not { } token)
            return;
        if (TokenView.IsDragging)
        {
            LetGo();
            return;
        }

        CountUp(token.Worth);
        heldSeconds += Time.RealDelta;
        if (heldSeconds <= PressTimeArray[Math.Min(counted, PressTimeArray.Length - 1)])
            return;
        if (counted >= token.Item.Number)
        {
            LetGo();
            HideSolidersSfx();
            return;
        }

        counted++;
        heldSeconds = 0;
        shownSoldiersOfLastToken = 0;
        Events.Of(token).IsHold = true;
        token.ShowCount(token.Item.Number - counted);
        SetSoldTween(token.Worth);
        hasShownGain = true;
    }

    private void OnPressUseSoldier(SoldierToken token, bool isDown)
    {
        if (isDown)
        {
            held = token;
            heldSeconds = 0;
            counted = 0;
            hasShownGain = false;
        }
        else
        {
            LetGo();
        }
    }

    private void LetGo()
    {
        if (held != null && counted > 0)
            ReqUseSoldierItem(held.Item, counted);
        held = null;
        counted = 0;
    }

    private void CountUp(int worth)
    {
        sinceCountUp += Time.RealDelta;
        if (counted == 0 || sinceCountUp < CountUpSeconds)
            return;
        sinceCountUp = 0;
        shownSoldiersOfLastToken = Math.Min(shownSoldiersOfLastToken + StepFor(worth), worth);
        var soldiersOfEarlierTokens = (counted - 1) * worth;
        Soldiers.Text = $"{TeamActions.Reserve + soldiersOfEarlierTokens + shownSoldiersOfLastToken}";
    }

    private void ReqUseSoldierItem(LocalPropData item, int count)
    {
        isInUse = true;
        Use(item, count, () =>
        {
            isInUse = false;
            UpdateSoldiers();
            OnItemChanged();
        });
    }

    private void OnGiveAward(Const.GiveAwardArgs offer)
    {
        if (!isInUse)
            return;
        isInUse = offer.isOpen = false;
        if (!hasShownGain && offer.awardInfo.mAwardWrapper?.Award?.Items is [var soldiers, ..])
            SetSoldTween((int)soldiers.Num);
    }

    private void SetSoldTween(int soldiers)
    {
        SoldiersTip.Text = $"+{soldiers}";
        SoldiersTip.Node.Active = true;
        SoldiersTip.Node.GetOrAdd<ClipPlayer>().Play("reserve_gain");
        CancelLater(HideSolidersSfx);
        CallLater(TipSeconds, HideSolidersSfx);
    }

    private void HideSolidersSfx() => SoldiersTip.Node.Active = false;
}
