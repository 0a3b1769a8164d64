using Hufu.Game.Core;
using Hufu.Game.Net;
using Hufu.Game.Platform;
using Hufu.Tables;
using NetMsg;
using Shareproto;

namespace Hufu.Game.State;

/// <content>The player's arena data: ranks, awards, medals, and two teams, one for attack and one for defence. A team is never left empty, and its
/// heroes never share a cell.</content>
public sealed partial class PlayerData
{
    private const int SeasonPart = 1;

    /// <summary>Number of cells on which the heroes of an arena team can be placed.</summary>
    private const int PvpCells = 15;

    public Notice OnPvpInfoChanged { get; } = new();

    public Notice<int, int> OnPvpMoneyChanged { get; } = new();

    public int PvpRank { get; private set; }

    /// <summary>The player's rank before their last arena battle.</summary>
    public int PvpOldRank { get; private set; }

    /// <summary>The player's rank after their last arena battle.</summary>
    public int PvpNewRank { get; private set; }

    public int PvpHighestRank { get; set; }

    public int PvpHighestRankTime { get; set; }

    /// <summary>Number of arena battles left today.</summary>
    public int PvpTime { get; set; }

    /// <summary>Today's activity points.</summary>
    public int PvpActive { get; set; }

    /// <summary>The activity points of the highest award that was claimed.</summary>
    public int PvpActiveAward { get; set; }

    public int PvpMedal { get => OnPvpMoneyChanged.Of(field); set => Change(ref field, value, OnPvpMoneyChanged); }

    /// <summary>Returns the number of the current season, which is part of the name of its design tables; 0 outside a season.</summary>
    public int GetSeasonID() =>
        int.TryParse(ConfigDataUtil.CurrentVariant.Split('_').ElementAtOrDefault(SeasonPart), out var season) ? Math.Max(0, season) : 0;

    /// <summary>Returns the points needed for the next activity award. If all were claimed, returns those of the last one.</summary>
    public int GetNextActiveStage()
    {
        var stage = 0;
        foreach (var row in PvpActiveAwardTable.Instance)
        {
            stage = row.Active;
            if (stage > PvpActiveAward)
                break;
        }

        return stage;
    }

    /// <summary>Returns whether an activity award can be claimed.</summary>
    public bool IsPvpActiveAward()
    {
        var stage = GetNextActiveStage();
        return PvpActive >= stage && PvpActiveAward < stage;
    }

    /// <summary>Requests the player's arena rank and teams.</summary>
    public void RefreshPvpInfo()
    {
        var request = new CSGetUserArenaInfo { ServerId = (uint)LoginData.Instance.CurrentServerId, Source = (uint)PlatformSDK.Instance.SourceId };
        NetHelper.send(NetRpc.Create(MessageId.CSGetUserArenaInfo, request, (NetMessage answer) => TakeArenaInfo(answer)));
    }

    /// <summary>Checks both arena teams and corrects them if necessary.</summary>
    public void InitPvpFormation()
    {
        var strongest = Heroes.OrderByDescending(static hero => hero.GetCurrentPower()).ToList();
        for (var row = 0; row < PvpNumber; row++)
            CheckAndConfigPvpFormation(row, strongest);
    }

    /// <summary>Fills a team if it is empty, and moves heroes that share a cell.</summary>
    /// <param name="index">0 for the attacking team, 1 for the defending team.</param>
    /// <param name="heroes">The heroes to choose from, in order of preference.</param>
    public void CheckAndConfigPvpFormation(int index, IReadOnlyList<LocalHeroData> heroes)
    {
        var isEmpty = Columns.All(column => PvpFormationSetting[index, column] == null);
        if (isEmpty)
            FillPvpRow(index, heroes);
        var isDoubled = false;
        foreach (var column in Columns)
            isDoubled |= KeepApart(index, column, Columns.Take(column));
        if (isEmpty || isDoubled)
            NetHelper.SetPvpHeroFormation(index);
    }

    /// <summary>Updates an arena team from the server's confirmation. Doesn't raise any event.</summary>
    public void TakePvpEcho(CSUpdateArenaInfo team)
    {
        foreach (var (column, (uid, cell)) in team.Herouid.Zip(team.Formation).Take(team.Type < PvpNumber ? FormationMemberNumber : 0).Index())
        {
            PvpFormationSetting[team.Type, column] = GetHeroByUid((long)uid);
            if (uid != 0)
                PvpFormationPos[team.Type, column] = (int)cell;
        }
    }

    private static IEnumerable<int> Columns => Enumerable.Range(0, FormationMemberNumber);

    /// <summary>
    /// Moves a hero to a free cell if one of the others is on the same cell. Empty places are ignored, because the server doesn't store their cells.
    /// </summary>
    private bool KeepApart(int row, int column, IEnumerable<int> others)
    {
        var cell = PvpFormationPos[row, column];
        if (PvpFormationSetting[row, column] == null
            || !others.Any(other => other != column && PvpFormationSetting[row, other] != null && PvpFormationPos[row, other] == cell))
        {
            return false;
        }

        PvpFormationPos[row, column] = Enumerable.Range(0, PvpCells).First(free => Columns.All(other => PvpFormationPos[row, other] != free));
        return true;
    }

    /// <summary>Fills a team in the given order, with at most one hero of each class and only as long as the captain points suffice.</summary>
    private void FillPvpRow(int row, IReadOnlyList<LocalHeroData> heroes)
    {
        var points = PlayerCaptainPointTable.Instance.findByLevel(PlayerLevel)?.CaptainPoint ?? 0;
        var classes = new HashSet<int>();
        var column = 0;
        foreach (var hero in heroes)
        {
            var card = hero.BaseHeroData;
            if (column == FormationMemberNumber)
                return;
            if (card.CaptainPoint > points || !classes.Add(card.Class))
                continue;
            points -= card.CaptainPoint;
            PvpFormationSetting[row, column++] = hero;
        }
    }

    /// <summary>Raises the event even after an error, because a page may be waiting for it.</summary>
    private void TakeArenaInfo(NetMessage answer)
    {
        if (Util.BodyOf<SCGetUserArenaInfoAck>(answer) is { } info)
        {
            PvpRank = (int)info.Rank;
            TakePvpRow(0, info.Troopattack);
            TakePvpRow(1, info.Troopdefend);
            InitPvpFormation();
        }

        OnPvpInfoChanged.Raise();
    }

    private void TakePvpRow(int row, TroopInfo? troop)
    {
        foreach (var column in Columns)
        {
            var general = troop?.General.ElementAtOrDefault(column);
            PvpFormationSetting[row, column] = general == null ? null : GetHeroByUid((long)general.Herouid);
            if (general is { Herouid: not 0 })
                PvpFormationPos[row, column] = (int)general.Formation;
        }
    }
}
