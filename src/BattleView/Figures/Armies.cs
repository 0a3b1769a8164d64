/*
 * Keeps one figure per fighter in the order of the fight's list, so a fighter's Id must equal its
 * index there. Init has to run first, because Follow and the indexer read the stage it stores.
 * Both add missing figures before they use the list.
 */
using Hufu.Battle;
using Hufu.Engine;

namespace Hufu.BattleView;

/// <summary>Contains the figures of all fighters. If new fighters join the fight, it creates their figures.</summary>
public sealed class Armies : Component
{
    private readonly List<FighterFigure> figures = new(512);
    private BattleStage stage;

    internal bool IsLoaded => figures.TrueForAll(static figure => figure.IsLoadingDone);

    internal FighterFigure this[SoldierControllerBase fighter]
    {
        get
        {
            Enlist();
            return figures[fighter.Id];
        }
    }

    internal void Init(BattleStage owner)
    {
        stage = owner;
        // Must precede Follow, which creates the first figures: an enemy material takes its color
        // map when it is created and is reused afterwards.
        if (owner.Fight!.Legions.OpponentLegions is [var leader, ..])
            FigureResources.Instance.DressEnemies(leader.HeroData.BaseHeroData!.PaintID);
        Follow();
    }

    internal void Follow()
    {
        Enlist();
        var blend = stage.ShownBlend;
        var now = stage.Now;
        foreach (var figure in figures)
            figure.Follow(blend, now);
    }

    private void Enlist()
    {
        var fighters = stage.Fight!.Fighters;
        while (figures.Count < fighters.Count)
        {
            var fighter = fighters[figures.Count];
            figures.Add(fighter.IsHero ? new HeroFigure(fighter, Node) : new SoldierFigure(fighter, Node));
        }
    }
}
