namespace Hufu.SiegeField;

/// <summary>The marker above a block (a hexagon of the siege's map). It shows which teams are there.</summary>
public sealed class WorldWarSceneBlockInfo : FieldSign
{
    private const int MostHeroes = 5;
    private const float HeroStep = 44;
    private const float StripMargin = 8;
    private const float StripHeight = 56;

    /// <summary>Distance between the row of portraits and the badges beside it.</summary>
    private const float BadgeGap = 14;

    /// <summary>Scale of a folded marker. It is small enough to leave space for the markers of all neighbouring blocks.</summary>
    private const float FoldedSize = 0.8f;

    /// <summary>
    /// Distance between the centers of two portraits when they overlap. Portraits only overlap if the marker is folded (small) and shows the player's
    /// own teams. The distance is large enough to keep the number of each team visible.
    /// </summary>
    private const float FanStep = 20;

    // The marker has three forms. Form 0 (open) shows everything. Form 1 doesn't show the winning streak. Form 2 (folded) doesn't show the winning
    // streak either, and the whole marker is smaller. The marker uses the first form for which there is enough free space on the screen.
    private const int Open = 0;
    private const int Folded = 2;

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
    private bool hasAnchor;
    private bool hasOwnForce;
    private bool hasStreak;
    private double callEnd;
    private int form = Open;

    /// <summary>Number of portraits that the marker shows at its full size. The small form of the marker may show only the first portrait.</summary>
    private int faces;

    /// <summary>The point on the field above which the marker is shown. While forces march to the block, the marker moves with them.</summary>
    public Vector3 Anchor { get; private set; }

    protected override Rank Importance
    {
        get
        {
            if (hasOwnForce)
                return Rank.Own;
            return IsBesideOwn(state.BlockId) ? Rank.BesideOwn : Rank.Force;
        }
    }

    protected override int? BlockId => faces > 0 ? state.BlockId : null;

    protected override int Seats
    {
        get
        {
            // Most markers shrink if there is little free space. But if a marker shows the player's own teams and has at most two portraits, it is
            // small enough already and never shrinks.
            var lastForm = hasOwnForce && faces <= 2 ? Open : Folded;
            return lastForm + 1;
        }
    }

    /// <summary>
    /// Whether the marker stays visible when there is no free space for it. A marker can only disappear while its forces are still marching to the
    /// block. A marker with one of the player's own forces never disappears.
    /// </summary>
    protected override bool Stays => hasOwnForce || Vector3.Distance(Anchor, Map.GetBlockById(state.BlockId)!.Position) < Map.BlockRadius;

    /// <summary>Current distance between two portraits.</summary>
    private float Step => form == Folded && hasOwnForce ? FanStep : HeroStep;

    public bool IsEmpty => state.TeamNumber == 0 && !hasOwnForce && !ConveeName.Node.Active;

    /// <summary>The portraits that are currently visible.</summary>
    public IEnumerable<BlockHeroInfo> Heroes => heroes.Where(static hero => hero.Node.ActiveInTree);

    internal void Init(WorldWarSceneBlockState block) => state = block;

    internal void Follow(Vector3 holders)
    {
        Anchor = hasAnchor ? Vector3.Lerp(Anchor, holders, ShareOfWay(Time.Delta)) : holders;
        hasAnchor = !IsEmpty;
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
        var shown = SetHeroInfo();
        var side = shown * HeroStep / 2 + (form == Folded ? 0 : BadgeGap);
        Background.Node.Active = state.TeamNumber > 0 && !hasOwnForce;
        Background.SpriteName = IsFriend(state.Occupied) ? "WorldWarSceneBlock2" : "WorldWarSceneBlock1";
        Background.Node.LocalPosition = Background.Node.LocalPosition with { X = side };
        KillIcon.Node.LocalPosition = KillIcon.Node.LocalPosition with { X = -side - BadgeGap };
        NumberLabel.SetNumber(state.TeamNumber);
        SetKillInfo();
    }

    protected override Vector2? FindWish() => Node.LocalPosition.AsVector2();

    /// <summary>Returns the area that the marker covers, including the badges on its left and right.</summary>
    protected override Rect AreaIn(int seat)
    {
        const float top = 8;
        const float badge = 24;
        const float streak = 44;
        const float lord = 30;
        var scale = Node.LocalScale.X;
        if (seat == Folded)
        {
            var width = hasOwnForce ? HeroStep + (faces - 1) * FanStep : HeroStep;
            var tall = StripHeight + HeightOfBars(seat);
            return Rect.Around(new Vector2(0, top - StripHeight / 2 - HeightOfBars(seat) * FoldedSize / 2) * scale, new Vector2(width, tall) * FoldedSize * scale);
        }

        var half = (faces * HeroStep + StripMargin) / 2;
        var tellsStreak = hasStreak && seat == Open;
        var left = tellsStreak ? -half - streak : -half;
        var right = hasOwnForce ? half : half + badge;
        var bottom = tellsStreak ? top - StripHeight - lord : top - StripHeight;
        return new Rect(left * scale, bottom * scale, (right - left) * scale, (top - bottom) * scale);
    }

    protected override void Stand(Vector2 place, int seat, float alpha)
    {
        Node.Get<Widget>()!.Alpha = alpha;
        if (form == seat)
            return;
        form = seat;
        isStale = true;
        Refresh();
    }

    /// <summary>Shows the name of a player who wants their allies to come to this block.</summary>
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

    /// <summary>Shows portraits of the teams on the block. Returns the number of visible portraits.</summary>
    /// <remarks>If the player has teams on the block, only these teams are shown. If the player has selected a team on the block, no portraits are
    /// shown. A flag marks the selected team instead.</remarks>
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

        faces = count;
        if (form == Folded && count > 1 && !hasOwnForce)
        {
            Entry(0).ShowBars(state.blockAgents, count);
            count = 1;
        }

        HeroInfo.LocalScale = new Vector3(form == Folded ? FoldedSize : 1);
        for (var i = 0; i < heroes.Count; i++)
        {
            heroes[i].Node.Active = i < count;
            heroes[i].Node.LocalPosition = new Vector3(((1 - count) * 0.5f + i) * Step, 0, 0);
        }

        HeroInfo.Active = count > 0;
        InfoBg.Width = Step * (count - 1) + HeroStep + StripMargin;
        InfoBg.Height = StripHeight + HeightOfBars(form);
        InfoBg.Node.LocalPosition = Vector3.UnitY * -HeightOfBars(form) / 2;
        if (hasOwnForce)
            SetStrip("WorldWar_BlockTeamBg", "WorldWar_Arrow2");
        else if (isFriend)
            SetStrip("WorldWar_BlockFriendTeamBg", "WorldWar_Arrow1");
        else
            SetStrip("WorldWar_BlockTeamEnemyBg", "WorldWar_Arrow3");
        return count;
    }

    /// <summary>
    /// Returns how much taller the marker is because of additional strength bars. If a marker is folded (small) and doesn't show the player's own
    /// teams, all its teams share one portrait. This portrait has one strength bar for each team, and each bar after the first makes the marker
    /// taller. All other markers need no additional height.
    /// </summary>
    /// <param name="seat">The form of the marker, for example <see cref="Folded"/>.</param>
    private float HeightOfBars(int seat) => seat == Folded && !hasOwnForce ? Math.Max(0, faces - 1) * BlockHeroInfo.BarStep : 0;

    private void SetStrip(string ground, string arrow)
    {
        InfoBg.SpriteName = ground;
        Arrow.SpriteName = arrow;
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
        hasStreak = report != null;
        KillIcon.Node.Active = hasStreak && form == Open;
        KillName.Node.Active = KillIcon.Node.Active;
        if (report == null)
            return;
        KillIcon.SpriteName = report.Icon;
        KillName.Text = Util.GetNickName(state.MultiKillName);
        KillNum.Text = $"x{state.MultiKillNum}";
        KillNum.Color = Color.Parse(report.NumColor.AsSpan(1, 6));
        KillNum.OutlineColor = Color.Parse(report.NumEffectColor.AsSpan(1, 6));
    }
}
