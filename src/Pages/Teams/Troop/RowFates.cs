using Hufu.Game.Core;
using Hufu.Game.State;
using Hufu.Tables;

namespace Hufu.Pages.Teams;

/// <summary>The fates of the heroes of one row: those that they complete, those that they don't, and how another hero could help.</summary>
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

    /// <summary>Who is missing from the fate that lacks the fewest heroes; empty when the row is on the way to none.</summary>
    public string NextStep => Inactive.MinBy(fate => MissingFrom(fate).Count()) is { } next
        ? Util.Fill("LOC_TEAM_FATE_LACKS", Util._T(next.Name), Util.Listed(MissingFrom(next).Select(Util.sGetHeroNameByClass)))
        : "";

    /// <summary>The fates towards which a hero of the class would count, and how many others they lack even with him.</summary>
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

    /// <summary>A fate of another family names the hero, at a place where he has a fate of his own.</summary>
    private static bool IsNamedBy(EffectFateData fate, int heroClass, int[] hisFates) =>
        fate.HeroIds.Zip(hisFates).Any(pair => pair.First == heroClass && EffectFateTable.Instance.findById(pair.Second) != null);

    private static bool IsPairWith(EffectFateData fate, int member) => fate.HeroIds.Count(id => id != 0 && id != member) == 1;

    private IEnumerable<int> MissingFrom(EffectFateData fate) => fate.HeroIds.Where(id => id > 0 && !classes.Contains(id));
}
