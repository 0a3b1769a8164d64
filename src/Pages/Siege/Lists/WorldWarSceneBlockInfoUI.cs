using Hufu.Game.Net;

namespace Hufu.Pages.Siege;

/// <summary>
/// Lists the forces on a block and lets the player order an immediate attack on one of them. An attack costs an item, unless enough time has passed
/// since the last free attack. If the page is opened without a block or without an attacker, the player first selects what is missing.
/// </summary>
public sealed class WorldWarSceneBlockInfoUI : ForceListPage
{
    public const int NoAttacker = -1;

    private const int AttackItem = 6010;
    private const string NobodyNear = "LOC_UI_WORLDWARSCENEBLOCKINFOINFO_NO_TROOP";
    private const double SecondsBetweenCounts = 0.5;

    /// <summary>Seconds for which taps on the field are ignored, so that the tap that opened the page doesn't select a block.</summary>
    private const double SecondsBeforeTaps = 0.5;

    public Label AttackTime;
    public Label AttackFreeNum;
    public Label AttackItemNumber;
    public Button BuyBtn;
    public Node TeamSelectNode;
    public Node TeamInfoNode;
    public Node BlockSelectNode;
    public WorldWarSceneAttackAgent[] Attackers;

    /// <summary>Markers that are shown over the blocks in <see cref="Marked"/>.</summary>
    public Sprite[] BlockMarks;

    private MenuHelper.WorldWarAttackBlockDataWrapper mBlockData;
    private List<int> marked = [];
    private double opened;

    /// <summary>
    /// Ids of the blocks (hexagons) that are marked on the map. While the player chooses a target for one of their forces, these are all blocks next
    /// to the force. If the player has chosen the target first and now chooses a force for the attack, only the target is marked. At other times, no
    /// block is marked.
    /// </summary>
    private List<int> Marked => BlockSelectNode.Active ? NeighboursOf(War.GetMyForceByUid(mBlockData.AgentId)?.CurrentBlock ?? 0) : marked;

    private static int SecondsToFreeAttack => War.AttackPower == 0 ? 0 : (int)Math.Max(0, War.AttackPower - Util.UnixNow);

    private static int AttackItems => Player.GetPropListOfType(ItemType.ITEM_WORLD_WAR_ATTACK) is [var first, ..] ? first.Number : 0;

    protected override void _init_()
    {
        base._init_();
        BuyBtn.Click.Set(OnClickBuyBtn);
        foreach (var card in Attackers)
            Events.Of(card.Node).Click.Set(() => AttackEnemy(card.AgentId));
    }

    protected override void Follow(Following on)
    {
        on.Every(SecondsBetweenCounts, UpdateUI);
        on.Hear(Const.UIEvents.EVENT_WORLD_WAR_REFRESH_BLOCK_INFO, Fetch);
        on.Hear(WorldData.Instance.OnWorldWarSceneChanged, UpdateMyForce);
        Gestures.All.TouchUp += On_TouchUp;
        on.AtEnd(() => Gestures.All.TouchUp -= On_TouchUp);

        mBlockData = (MenuHelper.WorldWarAttackBlockDataWrapper)InitialData!;
        opened = Time.RealNow;
        if (mBlockData.BlockId != 0)
            InitTeamInfoPanel();
        else
            Open(BlockSelectNode, []);
    }

    protected override void OnLateUpdate()
    {
        if (!IsShowed || !HasField)
            return;
        var blocks = Marked;
        for (var i = 0; i < BlockMarks.Length; i++)
        {
            if (BlockMarks[i].Node.Active = i < blocks.Count && Map.GetBlockById(blocks[i]) is { } block && BlockMarks[i].Node.StandOver(block.Position))
                BlockMarks[i].Gray = !HasEnemies(blocks[i]);
        }
    }

    protected override void Fetch() => this.Ask(
        ToBattle(MessageId.ReqWorldWarBlockAgents, new NetMsg.ReqWorldWarBlockAgents { WorldWarId = War.WorldWarId, BlockId = (uint)mBlockData.BlockId }),
        (NetMsg.WorldWarBlockAgentsAck told) =>
        {
            var side = War.GetBlockState(mBlockData.BlockId)?.Occupied ?? WorldWarSceneForceType.FORCE_NONE;
            Refresh(told.Agents.Count, (row, index) =>
            {
                row.Init(told.Agents[index], side);
                row.AttackBtn.Click.Set(() => OnClickAttackBtn(row.AgentId));
            });
        });

    private void Open(Node panel, List<int> marks)
    {
        BlockSelectNode.Active = panel == BlockSelectNode;
        TeamInfoNode.Active = panel == TeamInfoNode;
        TeamSelectNode.Active = panel == TeamSelectNode;
        ColliderObject.Active = panel != BlockSelectNode;
        marked = marks;
    }

    private void InitTeamInfoPanel()
    {
        Open(TeamInfoNode, []);
        UpdateUI();
        FetchAnew();
    }

    private void InitSelectTeamPanel(List<WorldWarSceneMyForce> forces)
    {
        Open(TeamSelectNode, [mBlockData.BlockId]);
        foreach (var (place, card) in Attackers.Index())
        {
            if (card.Node.Active = place < forces.Count)
                card.Init(forces[place]);
        }
    }

    private void On_TouchUp(Gesture touch)
    {
        if (!BlockSelectNode.Active || Time.RealNow < opened + SecondsBeforeTaps)
            return;
        if (Field.CameraController.BlockUnder(touch.Position) is not { } block || !Marked.Contains(block.BlockId))
        {
            Leave();
            return;
        }

        mBlockData.BlockId = block.BlockId;
        if (HasEnemies(block.BlockId))
            InitTeamInfoPanel();
        else
            Tip.Say("LOC_UI_WORLD_WAR_SCENE_ATTACL_NO_TROOP");
    }

    private void UpdateUI()
    {
        var seconds = SecondsToFreeAttack;
        AttackFreeNum.Text = Verdict.Stock(seconds > 0 ? 0 : 1, 1);
        AttackTime.Node.Active = seconds > 0;
        AttackTime.SetClock(seconds);
        AttackItemNumber.SetNumber(AttackItems);
    }

    /// <summary>
    /// Called when the siege has changed. Checks whether the player's forces can still attack, because they may have been beaten or may have moved
    /// away.
    /// </summary>
    private void UpdateMyForce()
    {
        if (BlockSelectNode.Active && War.GetMyForceByUid(mBlockData.AgentId) is not { IsBeaten: false })
            Leave();
        else if (TeamSelectNode.Active && !OfferAttackers())
            InitTeamInfoPanel();
    }

    private List<WorldWarSceneMyForce> CanAttack() => [.. War.MyForces.Values.Where(force => NeighboursOf(force.CurrentBlock).Contains(mBlockData.BlockId))];

    /// <summary>Lets the player choose an attacker. Returns false if none of their forces is next to the block.</summary>
    private bool OfferAttackers()
    {
        var forces = CanAttack();
        if (forces.Count > 0)
            InitSelectTeamPanel(forces);
        else
            Box(NobodyNear);
        return forces.Count > 0;
    }

    private void OnClickAttackBtn(uint target)
    {
        mBlockData.TargetAgentId = target;
        if (mBlockData.AgentId == NoAttacker)
            OfferAttackers();
        else
            AttackEnemy(mBlockData.AgentId);
    }

    private void AttackEnemy(int attacker)
    {
        if (CanAttack().Count == 0)
        {
            Box(NobodyNear);
        }
        else if (War.GetMyForceByUid(attacker) is not { IsBeaten: false })
        {
            Box("LOC_UI_WORLDWARSCENEMYFORCEOPERATIONUI_NOT_COLLECTED");
        }
        else if (SecondsToFreeAttack > 0 && AttackItems < 1)
        {
            MenuHelper.Confirm(Util._T("LOC_UI_WORLD_WAR_SCENE_ITEM_EMPTY"), OnClickBuyBtn);
        }
        else
        {
            this.Ask(
                (Action<NetRpc> done) => NetHelper.reqWorldWarAttack(War.WorldWarId, attacker, mBlockData.BlockId, mBlockData.TargetAgentId, done),
                Leave,
                static _ => Menus.sendEvent(Const.UIEvents.EVENT_WORLD_WAR_REFRESH_BLOCK_INFO));
        }
    }

    private void OnClickBuyBtn() => MenuHelper.ShowBuyItemPage(AttackItem, _ => UpdateUI());
}
