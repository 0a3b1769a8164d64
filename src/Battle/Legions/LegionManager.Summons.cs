/*
 * Carries out summons, teleports and dashes by finding a position, either from a numbered location
 * or near a target legion, and then moving a legion there. Before the fight,
 * PreloadHeroSkillsAndProjectiles fills summonPool with hidden legions; a summon takes one out,
 * places it and hands it to AddLegionToGame. Mirrors bypass the pool because they copy the
 * summoner's legion as it is when the delay ends. Summons, mirrors and teleports run their last
 * step through After, at once or on a fight timer.
 */
using Hufu.Engine;
using Hufu.Game.State;

namespace Hufu.Battle;

/// <content>Carries out skills that summon legions or move them across the battlefield.</content>
public sealed partial class LegionManager
{
    /// <summary>
    /// LoadLegion uses list indexes as ids, so summoned legions count from 100 to stay clear of
    /// them.
    /// </summary>
    private const int FirstSummonId = 100;
    private const float NearestShareOfRange = 0.2f;

    /// <summary>Legions that skills can summon. They are created before the fight, so that summoning them doesn't cause a delay.</summary>
    private readonly List<(SummonOrder Order, LegionControllerBase Legion)> summonPool = [];
    /// <summary>
    /// Shared by both camps, pooled legions and mirrors. A pooled legion uses up its id even if it
    /// is never summoned.
    /// </summary>
    private int nextSummonId = FirstSummonId;

    /// <summary>
    /// Creates the legions that skills can summon, and lists the effects and projectiles that the fight needs. This is done before the fight, to
    /// avoid delays later.
    /// </summary>
    internal void PreloadHeroSkillsAndProjectiles()
    {
        fight.Skills.KillReward?.PreloadEffects(fight.Preloads);
        All.ForEach(Preload);
        // Loops over a copy, because Preload below receives the same fight.Preloads and may add
        // orders to it. Orders added during the loop get no pooled legion here; PickSummonLegion
        // creates those on demand.
        foreach (var order in fight.Preloads.Summons.ToArray())
        {
            if (CreateSummonLegion(order) is not { } legion)
                continue;
            summonPool.Add((order, legion));
            Preload(legion);
        }

        void Preload(LegionControllerBase legion)
        {
            legion.Hero.PreloadSkillEffectsAndProjectiles(fight.Preloads);
            fight.Preloads.CollectLegionPreloads(legion);
        }
    }

    /// <summary>
    /// Does nothing if the field has no such location. The legion arrives without a target and
    /// faces its camp's forward direction.
    /// </summary>
    internal void SummonLegionAt(SummonOrder order, int location, float delay, string effect, float duration)
    {
        if (fight.Field.GetSceneLocation(location) is { } position)
            SummonLegion(order, new Arrival(position, fight.Field.ForwardOf(order.Camp), Target: null), delay, effect, duration);
    }

    /// <summary>Summons a legion between the summoner and the target, or behind the summoner if the target is the summoner's own legion.</summary>
    internal void SummonLegionAround(
        SoldierControllerBase summoner, SummonOrder order, LegionControllerBase target, float range, float delay, string effect, float duration)
    {
        var arrival = target == summoner.Legion
            ? new Arrival(GetAroundPosition(target.Leader.Position, -summoner.Forward, range), summoner.Forward, Target: null)
            : Approach(summoner, target, range);
        SummonLegion(order, arrival, delay, effect, duration);
    }

    internal void SummonLegionMirror(SoldierControllerBase summoner, float attackFactor, float resistFactor, float delay, string effect, float duration)
    {
        // The effect only bridges the waiting time, so a mirror without delay shows none.
        if (delay > 0 && effect != "")
            fight.Listener.PlayEffectOn(effect, summoner, endsWithFighter: true);
        After(delay, () =>
        {
            // Read when the delay is over, so the mirror takes the position and target of that
            // moment. If the legion has died by then, no mirror appears.
            var source = summoner.Legion;
            if (!source.IsAlive)
                return;
            var hero = source.HeroData.ShallowClone();
            // The mirror keeps only passive skills.
            hero.HeroSkills.RemoveAll(static skill => !skill.IsPassive);
            var mirror = LegionFactory.CreateLegion(fight, source.Camp, nextSummonId++, hero, isSummoned: true);
            mirror.SetInitialPosition(source.Position, source.Forward);
            mirror.Enter(source.TargetLegion);
            mirror.InitWithSync(source);
            mirror.UpdateExtraProperty(SkillBuffPropertyType.LEGION_ATTACK, attackFactor);
            mirror.UpdateExtraProperty(SkillBuffPropertyType.LEGION_RESIST, resistFactor);
            AddLegionToGame(mirror, duration);
        });
    }

    internal void TeleportAt(LegionControllerBase legion, int location, float delay, string effect)
    {
        if (fight.Field.GetSceneLocation(location) is { } position)
            TeleportLegion(legion, new Arrival(position, fight.Field.ForwardOf(legion.Camp), Target: null), delay, effect);
    }

    internal void TeleportAround(LegionControllerBase legion, LegionControllerBase target, float range, float delay, string effect) =>
        TeleportLegion(legion, Approach(legion.Leader, target, range), delay, effect);

    internal void RushTo(LegionControllerBase legion, int location, float speedFactor, string effect)
    {
        if (fight.Field.GetSceneLocation(location) is { } position)
            legion.DashTo(position, speedFactor, effect);
    }

    /// <summary>
    /// Only the position of the approach is used; its heading and target are dropped.
    /// </summary>
    internal void RushAround(LegionControllerBase legion, LegionControllerBase target, float range, float speedFactor, string effect) =>
        legion.DashTo(Approach(legion.Leader, target, range).Position, speedFactor, effect);

    /// <summary>Returns a place near the target, on the side facing the given fighter.</summary>
    private Arrival Approach(SoldierControllerBase from, LegionControllerBase target, float range)
    {
        var goal = target.Leader.Position;
        var position = GetAroundPosition(goal, from.Position - goal, range);
        // Looks from the arrival point towards the target's leader. A target of the same camp is
        // only a place to go to, so it is not passed on as a legion to attack.
        return new Arrival(position, (goal - position).HeadingOr(from.Forward), target.Camp == from.Legion.Camp ? null : target);
    }

    /// <summary>
    /// Picks a random distance between a fifth of the range and the full range, so a range of 10
    /// gives 2 to 10. Walkable ground may shift the result from there.
    /// </summary>
    private Vector3 GetAroundPosition(Vector3 target, Vector3 direction, float range) =>
        fight.Field.Map.NearestWalkable((target + direction.Flat().Unit() * fight.Random.Range(NearestShareOfRange, 1) * range).Flat());

    /// <summary>
    /// The legion leaves the pool before the delay starts, so a second summon during the delay
    /// can't pick the same one. The arrival point is also fixed by then, even if the target moves
    /// on.
    /// </summary>
    private void SummonLegion(SummonOrder order, Arrival arrival, float delay, string effect, float duration)
    {
        if (PickSummonLegion(order) is not { } legion)
            return;
        PlayEffect(effect, arrival.Position, arrival.Forward);
        After(delay, () =>
        {
            legion.SetInitialPosition(arrival.Position, arrival.Forward);
            legion.Enter(arrival.Target);
            AddLegionToGame(legion, duration);
        });
    }

    /// <summary>
    /// Both effects start before the delay, one at the old place and one at the new. The legion is
    /// hidden meanwhile, and LegionManager.Update skips hidden legions.
    /// </summary>
    private void TeleportLegion(LegionControllerBase legion, Arrival arrival, float delay, string effect)
    {
        if (!legion.IsAlive)
            return;
        PlayEffect(effect, legion.Leader.Position, legion.Leader.Forward);
        PlayEffect(effect, arrival.Position, arrival.Forward);
        legion.Hide();
        After(delay, () => legion.Teleport(arrival.Position, arrival.Forward, arrival.Target));
    }

    /// <summary>
    /// A duration of 0 or less means no time limit. The legion must be in its camp's list before
    /// CampsChanged, which rebuilds All, the collision layers and the skill filters; only then do
    /// triggers and listeners hear of it.
    /// </summary>
    private void AddLegionToGame(LegionControllerBase legion, float duration)
    {
        legion.Lifetime = duration > 0 ? duration : float.MaxValue;
        legion.IsHidden = false;
        Of(legion.Camp).Add(legion);
        CampsChanged();
        fight.Skills.Triggers.TriggerAttend(this);
        OnLegionSummoned?.Invoke(legion);
    }

    /// <summary>
    /// Each pooled legion serves one summon. When no equal order is left, a new legion is created
    /// during the fight, at the cost of the delay that the pool avoids.
    /// </summary>
    private LegionControllerBase? PickSummonLegion(SummonOrder order)
    {
        var index = summonPool.FindIndex(made => made.Order == order);
        if (index < 0)
        {
            Log.Warning($"Preload summon legion miss {order.HeroId}");
            return CreateSummonLegion(order);
        }

        var legion = summonPool[index].Legion;
        summonPool.FastRemove(index);
        return legion;
    }

    /// <summary>
    /// Returns null for a hero missing from the table, and callers then skip the summon. The legion
    /// stays hidden until AddLegionToGame shows it.
    /// </summary>
    private LegionControllerBase? CreateSummonLegion(SummonOrder order)
    {
        if (HeroHeroTable.Instance.findById(order.HeroId) is not { } card)
        {
            Log.Error($"Summon Legion {order.HeroId} Not Found!");
            return null;
        }

        var hero = new LocalHeroData { BaseHeroData = card, HeroStarLevel = order.Star, HeroLevel = order.Level };
        hero.UnlockInitialSkills();
        var legion = LegionFactory.CreateLegion(fight, order.Camp, nextSummonId++, hero, isSummoned: true);
        legion.Hide();
        return legion;
    }

    private void PlayEffect(string name, Vector3 position, Vector3 forward)
    {
        if (name != "")
            fight.Listener.PlayEffect(name, position, forward, isSpare: false);
    }

    /// <summary>
    /// Without a delay the action runs inside this call, so the camp lists may already have changed
    /// when it returns. LegionManager.Update allows for this by looping over indexes.
    /// </summary>
    private void After(float delay, Action action)
    {
        if (delay > 0)
            fight.Timers.Add(delay, _ => action());
        else
            action();
    }

    /// <summary>Where a legion appears, and which legion it attacks.</summary>
    private readonly record struct Arrival(Vector3 Position, Vector3 Forward, LegionControllerBase? Target);
}
