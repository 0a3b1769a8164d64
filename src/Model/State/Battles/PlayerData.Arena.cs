using Hufu.Game.Core;
using Hufu.Game.Net;
using Hufu.Game.Platform;
using Hufu.Tables;
using NetMsg;
using Shareproto;

namespace Hufu.Game.State;

/// <content>The player's arena data: ranks, awards, medals, and one team each for attack and defence.</content>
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

    /// <summary>The activity points that the player has got in the arena today.</summary>
    public int PvpActive { get; set; }

    /// <summary>
    /// Number of activity points required by the highest award that the player has claimed today. 0 if the player hasn't claimed an award today.
    /// </summary>
    public int PvpActiveAward { get; set; }

    public int PvpMedal { get => OnPvpMoneyChanged.Of(field); set => Change(ref field, value, OnPvpMoneyChanged); }

    /// <summary>Returns the number of the current season, or 0 if there is no season.</summary>
    public int GetSeasonID() =>
        int.TryParse(ConfigDataUtil.CurrentVariant.Split('_').ElementAtOrDefault(SeasonPart), out var season) ? Math.Max(0, season) : 0;

    /// <summary>Returns the activity points needed for the next award. If all awards were claimed, returns the points of the last one.</summary>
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

    /// <summary>Returns whether the player can claim an award for activity points.</summary>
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

    /// <summary>Fills the player's arena teams if they are empty. If two heroes of a team have the same position, moves one of them.</summary>
    public void InitPvpFormation()
    {
        var strongest = Heroes.OrderByDescending(static hero => hero.GetCurrentPower()).ToList();
        for (var row = 0; row < PvpNumber; row++)
            CheckAndConfigPvpFormation(row, strongest);
    }

    /// <summary>Fills an arena team if it is empty. If two heroes are on the same cell, moves one of them to a free cell.</summary>
    /// <param name="index">0 for the attacking team, 1 for the defending team.</param>
    /// <param name="heroes">The heroes to choose from, the preferred ones first.</param>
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

    /// <summary>Updates an arena team after the server has saved it. Doesn't raise <see cref="OnPvpInfoChanged"/>.</summary>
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

    /// <summary>Moves a hero to a free cell of the battlefield if another hero of the team is on the same cell.</summary>
    /// <param name="row">0 for the attacking team, 1 for the defending team.</param>
    /// <param name="column">Index of the hero in the team.</param>
    /// <param name="others">Indices of the team members whose cells are compared with the hero's cell. Indices without a hero are ignored.</param>
    /// <returns>Whether the hero was moved.</returns>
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

    /// <summary>
    /// Fills an arena team with heroes from the list, beginning with the first. Each hero costs captain points. The player's level determines how
    /// many points the whole team may cost. A hero is skipped if too few points are left, or if another card of the same hero is already in the team.
    /// </summary>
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

    /// <summary>Updates the arena data. Raises <see cref="OnPvpInfoChanged"/> even after an error, because a page may be waiting for it.</summary>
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
