namespace Hufu.SiegeField;

/// <summary>The marker of a block: who leads the teams on it, how many they are, who has called his side there, and the longest run of wins.</summary>
public sealed class WorldWarSceneBlockInfo : Component
{
    private const int MostHeroes = 5;
    private const float HeroStep = 44;
    private const float StripMargin = 8;

    /// <summary>From the end of the strip to the badges beside it.</summary>
    private const float BadgeGap = 14;

    private const double SecondsOfCall = 5;

    public Sprite Background;
    public Label NumberLabel;
    public Sprite KillIcon;
    public Label KillNum;
    public Label KillName;
    public Label ConveeName;
    public Node HeroInfo;
    public Sprite InfoBg;
    public Sprite Arrow;
    public BlockHeroInfo HeroTemp;

    private readonly List<BlockHeroInfo> heroes = [];
    private WorldWarSceneBlockState state;
    private bool isStale;
    private bool hasOwnForce;
    private double callEnd;

    /// <summary>The point of the field at which it hangs.</summary>
    public Vector3 Anchor { get; private set; }

    public bool IsEmpty => state.TeamNumber == 0 && !hasOwnForce && !ConveeName.Node.Active;

    /// <summary>The entries of its strip.</summary>
    public IEnumerable<BlockHeroInfo> Heroes => heroes.Where(static hero => hero.Node.ActiveInTree);

    internal void Init(WorldWarSceneBlockState block, Vector3 anchor)
    {
        state = block;
        Anchor = anchor;
    }

    internal void Changed()
    {
        isStale = true;
        hasOwnForce = OwnForceOn(state.BlockId) != null;
        if (state.SignPointName.Length > 0 && Time.RealNow >= callEnd)
            SetConveeInfo();
    }

    internal void Refresh()
    {
        if (!isStale)
            return;
        isStale = false;
        var side = SetHeroInfo() * HeroStep / 2 + BadgeGap;
        Background.Node.Active = state.TeamNumber > 0 && !hasOwnForce;
        Background.SpriteName = IsFriend(state.Occupied) ? "WorldWarSceneBlock2" : "WorldWarSceneBlock1";
        Background.Node.LocalPosition = Background.Node.LocalPosition with { X = side };
        KillIcon.Node.LocalPosition = KillIcon.Node.LocalPosition with { X = -side - BadgeGap };
        NumberLabel.SetNumber(state.TeamNumber);
        SetKillInfo();
    }

    /// <summary>A call shows once.</summary>
    private void SetConveeInfo()
    {
        ConveeName.Text = Util.GetNickName(state.SignPointName);
        ConveeName.Node.Active = true;
        callEnd = Time.RealNow + SecondsOfCall;
        Timer.once(SecondsOfCall, () =>
        {
            state.SignPointName = "";
            ConveeName.Node.Alive()?.Active = false;
        });
    }

    /// <summary>Answers how many are shown. Where the player stands only his teams are, and none while one of them is selected.</summary>
    private int SetHeroInfo()
    {
        var count = 0;
        var isFriend = hasOwnForce || IsFriend(state.Occupied);
        if (!hasOwnForce)
        {
            for (; count < Math.Min(MostHeroes, Math.Min(state.HeroIds.Count, state.blockAgents.Count)); count++)
                Entry(count).Show(state.HeroIds[count], index: -1, isFriend, state.blockAgents[count].CurrentHealth, state.blockAgents[count].TotalHealth);
        }
        else if (WorldWarSceneController.Instance!.MySelectedForce?.Record?.CurrentBlock != state.BlockId)
        {
            foreach (var force in War.MyForces.Values)
            {
                if (force.CurrentBlock == state.BlockId && count < MostHeroes)
                    Entry(count++).Show(LeaderOf(force)?.BaseHeroData.ID ?? 0, force.IsLegion ? -1 : (int)force.LegionIdOrTeamPos + 1, true, force.Health, force.HealthMax);
            }
        }

        for (var i = 0; i < heroes.Count; i++)
        {
            heroes[i].Node.Active = i < count;
            heroes[i].Node.LocalPosition = new Vector3(((1 - count) * 0.5f + i) * HeroStep, 0, 0);
        }

        HeroInfo.Active = count > 0;
        InfoBg.Width = HeroStep * count + StripMargin;
        (InfoBg.SpriteName, Arrow.SpriteName) = hasOwnForce ? ("WorldWar_BlockTeamBg", "WorldWar_Arrow2")
            : isFriend ? ("WorldWar_BlockFriendTeamBg", "WorldWar_Arrow1")
            : ("WorldWar_BlockTeamEnemyBg", "WorldWar_Arrow3");
        return count;
    }

    private BlockHeroInfo Entry(int place)
    {
        if (place == heroes.Count)
            heroes.Add(HeroTemp.Node.Clone(HeroInfo).Get<BlockHeroInfo>()!);
        return heroes[place];
    }

    private void SetKillInfo()
    {
        var report = Background.Node.Active ? PlayerWorldWarKillReportTable.Instance.getReportKillEffectData(state.MultiKillNum) : null;
        KillIcon.Node.Active = KillName.Node.Active = report != null;
        if (report == null)
            return;
        KillIcon.SpriteName = report.Icon;
        KillName.Text = Util.GetNickName(state.MultiKillName);
        KillNum.Text = $"x{state.MultiKillNum}";
        KillNum.Color = Color.Parse(report.NumColor.AsSpan(1, 6));
        KillNum.OutlineColor = Color.Parse(report.NumEffectColor.AsSpan(1, 6));
    }
}
