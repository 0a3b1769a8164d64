using Hufu.Game.Core;
using Hufu.Game.State;
using Hufu.Tables;

namespace Hufu.Pages.Teams;

/// <summary>
/// The fates of the heroes in one team or formation. A fate is a bonus that becomes active when certain heroes are in the same team. This class also
/// finds the fates that another hero would help to activate.
/// </summary>
internal sealed class RowFates
{
    private readonly List<int> classes;

    public RowFates(List<LocalHeroData> heroes, FateTeamType kind, int row)
    {
        classes = heroes.ConvertAll(static hero => hero.BaseHeroData.Class);
        foreach (var fate in EffectData.Instance.GetFateDataByIndex(classes))
            (EffectData.Instance.GetIsTeamIn(fate.HeroIds, kind, row) ? Active : Inactive).Add(fate);
    }

    public List<EffectFateData> Active { get; } = [];

    public List<EffectFateData> Inactive { get; } = [];

    /// <summary>
    /// Text that tells the player which heroes are missing for a fate (a bonus for certain heroes in the same team). If several fates are inactive,
    /// the text is about the one with the fewest missing heroes. Empty if no fate is inactive.
    /// </summary>
    public string NextStep => Inactive.MinBy(fate => MissingFrom(fate).Count()) is { } next
        ? Util.Fill("LOC_TEAM_FATE_LACKS", Util._T(next.Name), Util.Listed(MissingFrom(next).Select(Util.sGetHeroNameByClass)))
        : "";

    /// <summary>
    /// Returns the fates that the given hero would help to activate. A fate is a bonus for certain heroes in the same team. <c>Others</c> is the
    /// number of other heroes that are still missing for the fate.
    /// </summary>
    public IEnumerable<(EffectFateData Fate, int Others)> HintsFor(int heroClass)
    {
        if (classes.Contains(heroClass))
            yield break;
        var hisIds = HeroHeroClassTable.Instance.findById(heroClass)?.Fate ?? [];
        var his = EffectData.Instance.GetBaseFateDataByClass([heroClass]);
        foreach (var fate in Inactive)
        {
            if (his.Exists(own => own.Fateclass == fate.Fateclass) || IsNamedBy(fate, heroClass, hisIds))
                yield return (fate, MissingFrom(fate).Count(id => id != heroClass));
        }

        foreach (var fate in his)
        {
            if (!Inactive.Exists(known => known.ID == fate.ID) && classes.Exists(member => IsPairWith(fate, member)))
                yield return (fate, 0);
        }
    }

    /// <summary>
    /// Returns whether the fate's list of heroes contains the given hero. There is a second condition: <paramref name="hisFates"/> must contain the
    /// id of an existing fate at the same index. For example, if the hero is the third one in the fate's list, the third id in <paramref
    /// name="hisFates"/> must belong to a fate. It doesn't matter which fate this is.
    /// </summary>
    /// <param name="hisFates">Ids of the hero's own fates.</param>
    private static bool IsNamedBy(EffectFateData fate, int heroClass, int[] hisFates) =>
        fate.HeroIds.Zip(hisFates).Any(pair => pair.First == heroClass && EffectFateTable.Instance.findById(pair.Second) != null);

    private static bool IsPairWith(EffectFateData fate, int member) => fate.HeroIds.Count(id => id != 0 && id != member) == 1;

    private IEnumerable<int> MissingFrom(EffectFateData fate) => fate.HeroIds.Where(id => id > 0 && !classes.Contains(id));
}
