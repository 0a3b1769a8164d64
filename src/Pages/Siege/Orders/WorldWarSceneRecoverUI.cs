/*
 * Turns a choice of supply and a choice of payment into a march order or a recovery request. Open
 * passes the kind as a number, and _prepare_ turns it into isSoldiers, on which the prices, cards,
 * texts and requests then depend. The Country card makes OnClickForceButton send the force
 * marching; the Reserve and Gold cards go through Obstacle before ReqRecoverTeamRes sends a
 * request to the battle server. Amounts are computed anew from War and SelectedForce, so they
 * follow the fight while the page is open.
 */
using Hufu.Game.Net;

namespace Hufu.Pages.Siege;

/// <summary>
/// Lets the player refill the selected force with soldiers or provisions. The player can send the force to a barracks or barn, use their own reserve,
/// or pay gold.
/// </summary>
public sealed class WorldWarSceneRecoverUI : PopupPage
{
    /// <summary>
    /// Positions of the cards in both SoldierCards and ProvisionsCards, so the two arrays must be
    /// filled in this order.
    /// </summary>
    private const int Country = 0, Reserve = 1, Gold = 2;

    public Label TitleLabel;
    public Sprite RecoverIcon;
    public Label RecoverNumber;
    public Label SpecialMoneyNumber;
    public Node ColliderObject;
    public Button CloseButton;
    public Node SoldierRoot;
    public Node ProvisionsRoot;
    public RecoverCard[] SoldierCards;
    public RecoverCard[] ProvisionsCards;

    /// <summary>
    /// How many provisions one gold piece buys, not a price in gold: Cost divides by it. This value
    /// holds until _prepare_ finds the war's own rule.
    /// </summary>
    private int mProvisionsRecoverGold = 25;
    private int mSoldierRecoverGold = 2;
    private bool isSoldiers;

    private int OwnReserve => isSoldiers ? War.MySoldiers : War.MyProvisions;

    /// <summary>
    /// Reads 0 without a selected force. Without a rule the maximum of provisions counts as 0, so
    /// the result can be 0 or negative, which Obstacle treats as full.
    /// </summary>
    private int Missing
    {
        get
        {
            if (SelectedForce is not { } force)
                return 0;
            return isSoldiers ? force.HealthMax - force.Health : (force.Rule?.ProvisionsMax ?? 0) - force.Provisions;
        }
    }

    /// <summary>
    /// Whole gold pieces, rounded down but at least 1: 60 missing provisions at 25 per piece cost
    /// 2, and 10 missing cost 1. The inner Max prevents a division by zero if the rule gives a rate
    /// of 0.
    /// </summary>
    private int Cost => Math.Max(1, Missing / Math.Max(1, isSoldiers ? mSoldierRecoverGold : mProvisionsRecoverGold));

    public static void Open(WorldWarSceneRecoverType kind) => Menus.showPage(Const.Menu.PAGE_WORLD_WAR_SCENE_RECOVER, new MenuHelper.IntArgs((int)kind));

    protected override void _init_()
    {
        LeaveBy(ColliderObject, CloseButton.Node);
        // Both rows can share these handlers, because they read isSoldiers when clicked, not here.
        foreach (var cards in (RecoverCard[][])[SoldierCards, ProvisionsCards])
        {
            cards[Country].Btn.Click.Set(OnClickForceButton);
            cards[Reserve].Btn.Click.Set(() => ReqRecoverTeamRes(useGold: false));
            cards[Gold].Btn.Click.Set(() => ReqRecoverTeamRes(useGold: true));
        }
    }

    protected override void _prepare_()
    {
        isSoldiers = ((MenuHelper.IntArgs)InitialData!).Value == (int)WorldWarSceneRecoverType.RECOVER_SOLDIERS;
        if (WorldData.Instance.GetWorldWar(War.WorldWarId)?.BaseWorldWarData is { } rule)
        {
            mProvisionsRecoverGold = rule.ProvisionsRecover;
            mSoldierRecoverGold = rule.SoldierRecover;
        }

        SoldierRoot.Active = isSoldiers;
        ProvisionsRoot.Active = !isSoldiers;
        RecoverIcon.SpriteName = isSoldiers ? "soldiers" : "provisions";
        TitleLabel.Text = Util._T(isSoldiers ? "LOC_UI_WORLDWARSCENERECOVERUI_ADD_SOLIDER_OP" : "LOC_UI_WORLDWARSCENERECOVERUI_ADD_PROVISIONS_OP");
        ShowNumbers();
    }

    /// <summary>Updates the page during the fight. Closes it if the selected force is beaten.</summary>
    protected override void Follow(Following on) => on.Hear(WorldData.Instance.OnWorldWarSceneChanged, () =>
    {
        if (SelectedForce == null)
            Leave();
        else
            ShowNumbers();
    });

    protected override void OnUpdate()
    {
        if (!IsShowed)
            return;
        // Only soldiers bought with gold have a waiting time, so only this card gets a clock;
        // Obstacle applies the same limit.
        var line = SoldierCards[Gold].CdTime;
        var seconds = SelectedForce?.RecoverTime ?? 0;
        if (line.Node.Active = seconds > 0)
            line.SetClock(seconds);
    }

    private void ShowNumbers()
    {
        var cards = isSoldiers ? SoldierCards : ProvisionsCards;
        var (soldiers, provisions) = War.IsAttackForce ? (War.Force1Soldiers, War.Force1Provisions) : (War.Force2Soldiers, War.Force2Provisions);
        RecoverNumber.Text = Util.GetNumber(OwnReserve);
        SpecialMoneyNumber.Text = Util.GetNumber(War.MyGold);
        cards[Country].RemainNum.SetNumber(isSoldiers ? soldiers : provisions);
        cards[Reserve].RemainNum.SetNumber(OwnReserve);
        cards[Gold].RemainNum.SetNumber(Cost);
    }

    /// <summary>Sends the force to the nearest barracks or barn of the player's side, depending on whether it needs soldiers or provisions.</summary>
    private void OnClickForceButton()
    {
        if (Field.MySelectedForce is not { } force)
            return;
        var kind = isSoldiers ? WorldWarSceneBuildingType.BARRACK : WorldWarSceneBuildingType.BARN;
        // OfType drops buildings without a counterpart on the field, and MinBy gives null if none
        // remain. Squared distance gives the same order as distance; it is measured in a straight
        // line, not along the path.
        var store = War.BuildingStates.Values.Where(building => building.BuildingType == kind && building.Occupied == MySide)
            .Select(static building => Field.GetBuildingByBlockId(building.BlockId)).OfType<WorldWarSceneBuilding>()
            .MinBy(building => Vector3.DistanceSquared(building.Node.Position, force.Flag.Position));
        if (store == null)
        {
            Tip.Say(isSoldiers ? "LOC_UI_WORLDWARSCENERECOVERUI_NOT_CONTROLLED_BARRACK" : "LOC_UI_WORLDWARSCENERECOVERUI_NOT_CONTROLLED_GRANARY");
            return;
        }

        NetHelper.reqWorldWarMove(War.WorldWarId, force.UID, Field.PathFinder.GeneratePath(Map, force.TargetBlock.BlockId, store.BlockId, force.AgentSoldierType));
        Leave();
    }

    private void ReqRecoverTeamRes(bool useGold)
    {
        if (SelectedForce is not { } force || Tip.Refuses(Obstacle(force, useGold)))
            return;
        var war = War.WorldWarId;
        var agent = (uint)force.UID;
        this.Ask(
            isSoldiers
                ? ToBattle(MessageId.ReqWorldWarSceneRecoverSoldiers, new NetMsg.ReqWorldWarSceneRecoverSoldiers { WorldWarId = war, AgentId = agent, UseGold = useGold })
                : ToBattle(MessageId.ReqWorldWarSceneRecoverProvisions, new NetMsg.ReqWorldWarSceneRecoverProvisions { WorldWarId = war, AgentId = agent, UseGold = useGold }),
            Leave);
    }

    /// <summary>
    /// Returns the text key of the first reason to refuse, or null if there is none. The order
    /// decides which reason the player reads: a full force is reported as full even if gold is
    /// short, and a lack of gold comes before the cooldown.
    /// </summary>
    private string? Obstacle(WorldWarSceneMyForce force, bool useGold) => (isSoldiers, useGold) switch
    {
        (true, _) when Missing <= 0 => "LOC_UI_WORLDWARSCENERECOVERUI_SOLIDER_ENOUGH",
        (false, _) when Missing <= 0 => "LOC_UI_WORLDWARSCENERECOVERUI_PROVISIONS_ENOUGH",
        (_, true) when War.MyGold < Cost => "LOC_UI_WORLDWARSCENERECOVERUI_GOLD_NOT_ENOUGH",
        (true, true) when force.RecoverTime > 0 => "LOC_UI_WORLDWARSCENERECOVERUI_ADD_SOLIDER_IN_COOLING",
        (true, false) when OwnReserve < 1 => "LOC_UI_WORLDWARSCENERECOVERUI_SOLIDER_NOT_ENOUGH",
        (false, false) when OwnReserve < 1 => "LOC_UI_WORLDWARSCENERECOVERUI_PROVISIONS_NOT_ENOUGH",
        _ => null,
    };
}
