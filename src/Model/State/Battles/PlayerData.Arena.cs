using Hufu.Game.Core;
using Hufu.Game.Net;
using Hufu.Game.Platform;
using Hufu.Tables;
using NetMsg;
using Shareproto;

namespace Hufu.Game.State;

/// <content>The player in the arena: ranks, awards, medals, and the two rows of heroes, which never stay empty or in each other's way.</content>
public sealed partial class PlayerData
{
    private const int SeasonPart = 1;

    /// <summary>The cells of the field on which an arena's row can stand.</summary>
    private const int PvpCells = 15;

    public Notice OnPvpInfoChanged { get; } = new();

    public Notice<int, int> OnPvpMoneyChanged { get; } = new();

    public int PvpRank { get; private set; }

    /// <summary>The rank before the last battle in the arena.</summary>
    public int PvpOldRank { get; private set; }

    /// <summary>The rank after the last battle in the arena.</summary>
    public int PvpNewRank { get; private set; }

    public int PvpHighestRank { get; set; }

    public int PvpHighestRankTime { get; set; }

    /// <summary>Battles that are left today.</summary>
    public int PvpTime { get; set; }

    /// <summary>Activity points of today.</summary>
    public int PvpActive { get; set; }

    /// <summary>The highest stage of activity whose award has been taken.</summary>
    public int PvpActiveAward { get; set; }

    public int PvpMedal { get => OnPvpMoneyChanged.Of(field); set => Change(ref field, value, OnPvpMoneyChanged); }

    /// <summary>The number in the name of the season's design data; 0 outside of a season.</summary>
    public int GetSeasonID() =>
        int.TryParse(ConfigDataUtil.CurrentVariant.Split('_').ElementAtOrDefault(SeasonPart), out var season) ? Math.Max(0, season) : 0;

    /// <summary>The points that the next award for activity takes; those of the last one when all are taken.</summary>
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

    /// <summary>An award for activity waits to be taken.</summary>
    public bool IsPvpActiveAward()
    {
        var stage = GetNextActiveStage();
        return PvpActive >= stage && PvpActiveAward < stage;
    }

    /// <summary>Asks for rank and teams in the arena.</summary>
    public void RefreshPvpInfo()
    {
        var request = new CSGetUserArenaInfo { ServerId = (uint)LoginData.Instance.CurrentServerId, Source = (uint)PlatformSDK.Instance.SourceId };
        NetHelper.send(NetRpc.Create(MessageId.CSGetUserArenaInfo, request, (NetMessage answer) => TakeArenaInfo(answer)));
    }

    /// <summary>Checks both rows of the arena and repairs them.</summary>
    public void InitPvpFormation()
    {
        var strongest = Heroes.OrderByDescending(static hero => hero.GetCurrentPower()).ToList();
        for (var row = 0; row < PvpNumber; row++)
            CheckAndConfigPvpFormation(row, strongest);
    }

    /// <summary>Fills a row without heroes with the first ones that fit, and gives each hero a place of its own.</summary>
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

    /// <summary>Takes a row of the arena as the server has saved it; nobody is told.</summary>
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
    /// Moves a hero to a free cell if one of the others stands on his; they stay where the player has put them. Only heroes claim a cell:
    /// the server doesn't keep those of empty places.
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

    /// <summary>Takes one hero of a class, as long as the captain's points last.</summary>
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

    /// <summary>All are told after an error too: a page may wait for this.</summary>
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
