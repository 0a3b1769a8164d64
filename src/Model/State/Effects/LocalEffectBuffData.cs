using System.Runtime.InteropServices;
using Hufu.Game.Core;
using Hufu.Tables;

namespace Hufu.Game.State;

/// <summary>
/// The bonuses of one hero, for example from cities or weapons. Also calculates the hero's values with these bonuses. The bonuses of the player's
/// heroes are updated automatically, except during a battle.
/// </summary>
public sealed class LocalEffectBuffData(LocalHeroData hero)
{
    private const int OnItsOwn = -1;
    private const int PowerOfResistance = 30_000;

    private readonly List<Bonus> bonuses = [];
    private readonly int[] properties = new int[(int)FourPropertiesType.TYPE_NUMBER];
    private HeroAttributes points;
    private int version = OnItsOwn;

    private bool isCounted;
    private (FateTeamType Type, int Index) team;
    private int resistance;
    private int tacticsResistance;
    private (float LostSoldiers, int SkillLevels, int Power)? power;

    /// <summary>Attribute points that the hero gets from bonuses.</summary>
    public HeroAttributes Points
    {
        get
        {
            Refresh();
            return points;
        }
    }

    /// <summary>Adds bonuses to the hero.</summary>
    /// <param name="effects">The bonuses as texts from the design tables.</param>
    public void UpdateBuffInfoToHero(
        IEnumerable<string> effects, EffectData.BuffType buffType, FateTeamType teamType = FateTeamType.None, int teamIndex = -1)
    {
        foreach (var text in effects)
            Add(buffType == EffectData.BuffType.Fate ? BuffEffect.ParseFate(text) : BuffEffect.Parse(text), teamType, teamIndex);
        hero.IsUpdateProperty();
    }

    /// <summary>Returns a battle value of the hero, including the bonuses that certain heroes get when they are together in a team (fates).</summary>
    public int GetPropertyByType(FourPropertiesType propertyType, FateTeamType teamType, int teamIndex)
    {
        CountFor(teamType, teamIndex);
        return properties[(int)propertyType];
    }

    /// <summary>Returns a battle value, such as attack or health, as it would be at another star grade and promotion level.</summary>
    public int GetFourProperties(int star, int starLevel, FourPropertiesType propertyType)
    {
        Refresh();
        Span<Sum> sums = stackalloc Sum[properties.Length];
        SumUp(FateTeamType.None, -1, sums);
        return sums[(int)propertyType].Raise(hero.GetFourProperties(star, starLevel, propertyType));
    }

    /// <summary>
    /// Returns the hero's resistance in percent, including bonuses. Bonuses are added to the hero's own resistance: 10% and a bonus of 5% make 15%.
    /// </summary>
    public float GetResistance(FourPropertiesType kind)
    {
        Refresh();
        Span<Sum> sums = stackalloc Sum[properties.Length];
        SumUp(FateTeamType.None, -1, sums);
        var (percent, addition) = sums[(int)kind];
        return hero.GetCurrentFourProperties(kind) + addition + percent * 100;
    }

    /// <summary>Returns the hero's power, including the bonuses that certain heroes get when they are together in a team (fates).</summary>
    /// <param name="isEnemy">Whether the hero belongs to an opponent. The player's bonuses then don't apply to the hero.</param>
    public int GetCurrentPower(FateTeamType teamType, int teamIndex, bool isEnemy)
    {
        if (!isEnemy && version != EffectData.Version)
            Gather();
        CountFor(teamType, teamIndex);
        var lostSoldiers = hero.SoldierLostHp;
        var skillLevels = hero.GetHeroTotalSkillLevel();
        if (power is { } known && known.LostSoldiers == lostSoldiers && known.SkillLevels == skillLevels)
            return known.Power;

        var result = Util.GetHeroPower(
            properties[(int)FourPropertiesType.TYPE_HEALTH],
            properties[(int)FourPropertiesType.TYPE_ATTACK],
            (int)((1 - lostSoldiers) * properties[(int)FourPropertiesType.TYPE_SOLDIERS]),
            hero.CalculateHeroSquadAttack(),
            properties[(int)FourPropertiesType.TYPE_TACTICS_ATTACK],
            skillLevels,
            resistance,
            tacticsResistance);
        power = (lostSoldiers, skillLevels, result);
        return result;
    }

    /// <summary>
    /// Gives the hero the player's bonuses, for example from cities. Call this when the player gets a new hero. Also call it after a battle, to
    /// restore the bonuses that <see cref="BeginBattle"/> has removed.
    /// </summary>
    internal void FollowPlayer() => version = 0;

    /// <summary>
    /// Removes the hero's bonus points for attributes such as strength. Call this before a battle, then add the points for the battle with <see
    /// cref="AddPoints"/>. After the battle, call <see cref="FollowPlayer"/> to restore the normal bonuses.
    /// </summary>
    internal void BeginBattle()
    {
        Refresh();
        version = OnItsOwn;
        points = default;
        hero.IsUpdateProperty();
    }

    /// <summary>Adds an attribute bonus for a battle.</summary>
    internal void AddPoints(in BuffEffect effect)
    {
        points = Raise(points, effect);
        hero.IsUpdateProperty();
    }

    internal void CopyFrom(LocalEffectBuffData other)
    {
        bonuses.Clear();
        bonuses.AddRange(other.bonuses);
        points = other.points;
        version = other.version;
        hero.IsUpdateProperty();
    }

    /// <summary>
    /// Call this when the hero's own data has changed, for example their level. The effects of the bonuses are then calculated again.
    /// </summary>
    internal void Forget() => isCounted = false;

    /// <summary>
    /// Updates the hero's bonuses if the player's bonuses have changed. Does nothing during a battle, or if the hero's bonuses don't depend on the
    /// player.
    /// </summary>
    internal void Refresh()
    {
        if (version != OnItsOwn && version != EffectData.Version)
            Gather();
    }

    /// <summary>
    /// Adds a bonus. The caller must call <see cref="LocalHeroData.IsUpdateProperty"/> afterwards, so that the hero's values are calculated again.
    /// </summary>
    internal void Add(in BuffEffect effect, FateTeamType teamType = FateTeamType.None, int teamIndex = -1)
    {
        if (effect.IsForAttributes)
        {
            points = Raise(points, effect);
            return;
        }

        foreach (ref var bonus in CollectionsMarshal.AsSpan(bonuses))
        {
            if (bonus.Type != effect.Type || bonus.Legion != effect.Legion || bonus.TeamType != teamType || bonus.TeamIndex != teamIndex)
                continue;
            bonus.Percent += effect.Percent;
            bonus.Addition += effect.Addition;
            return;
        }

        if (RaisedBy(effect.Type).Length > 0)
            bonuses.Add(new Bonus(effect.Type, effect.Legion, teamType, teamIndex, effect.Percent, effect.Addition));
    }

    private static ReadOnlySpan<FourPropertiesType> RaisedBy(COEffectType type) => type switch
    {
        COEffectType.ATT => [FourPropertiesType.TYPE_ATTACK, FourPropertiesType.TYPE_TACTICS_ATTACK],
        COEffectType.PHYSICAL_ATT => [FourPropertiesType.TYPE_ATTACK],
        COEffectType.CURL_ATT => [FourPropertiesType.TYPE_TACTICS_ATTACK],
        COEffectType.BLOOD => [FourPropertiesType.TYPE_HEALTH],
        COEffectType.SOLDIER_POWER => [FourPropertiesType.TYPE_SOLDIERS],
        COEffectType.PHYSICAL_DEF => [FourPropertiesType.TYPE_RESIST],
        COEffectType.CURL_DEF => [FourPropertiesType.TYPE_TACTICS_RESIST],
        COEffectType.SIEGE_VALUE => [FourPropertiesType.TYPE_GONGCHENG],
        _ => [],
    };

    /// <summary>
    /// Applies an effect to a hero's bonus points for attributes such as strength, and returns the new points. The effect adds either a fixed number,
    /// or a percentage of the previous bonus points.
    /// </summary>
    /// <param name="x">The bonus points before the effect.</param>
    private static HeroAttributes Raise(HeroAttributes x, in BuffEffect effect)
    {
        var percent = effect.Percent;
        var addition = effect.Addition;
        var byPercent = effect.Type == COEffectType.ALLBASE ? addition == 0 : percent != 0;
        int More(int value) => byPercent ? (int)((1 + percent) * value) : value + (int)addition;
        return effect.Type switch
        {
            COEffectType.STRENGTH => x with { Strength = More(x.Strength) },
            COEffectType.LEADERSHIP => x with { Leadership = More(x.Leadership) },
            COEffectType.WISDOM => x with { Wisdom = More(x.Wisdom) },
            COEffectType.CHARM => x with { Charm = More(x.Charm) },
            COEffectType.LUCK => x with { Luck = More(x.Luck) },
            COEffectType.ALLBASE => new HeroAttributes(More(x.Strength), More(x.Leadership), More(x.Wisdom), More(x.Charm), More(x.Luck)),
            _ => x,
        };
    }

    private void Gather()
    {
        version = EffectData.Version;
        bonuses.Clear();
        var former = points;
        points = default;
        EffectData.Instance.Give(hero, this);
        if (points != former)
            hero.IsUpdateProperty();
        Forget();
    }

    private void CountFor(FateTeamType teamType, int teamIndex)
    {
        Refresh();
        if (isCounted && team == (teamType, teamIndex))
            return;
        Span<Sum> sums = stackalloc Sum[properties.Length];
        SumUp(teamType, teamIndex, sums);
        for (var i = 0; i < properties.Length; i++)
            properties[i] = sums[i].Raise(hero.GetCurrentFourProperties((FourPropertiesType)i));
        resistance = (int)(sums[(int)FourPropertiesType.TYPE_RESIST].Percent * PowerOfResistance);
        tacticsResistance = (int)(sums[(int)FourPropertiesType.TYPE_TACTICS_RESIST].Percent * PowerOfResistance);
        power = null;
        team = (teamType, teamIndex);
        isCounted = true;
    }

    private void SumUp(FateTeamType teamType, int teamIndex, Span<Sum> sums)
    {
        sums.Clear();
        foreach (ref readonly var bonus in CollectionsMarshal.AsSpan(bonuses))
        {
            if (!Counts(bonus, teamType, teamIndex))
                continue;
            foreach (var property in RaisedBy(bonus.Type))
            {
                ref var sum = ref sums[(int)property];
                sum = new Sum(sum.Percent + bonus.Percent, sum.Addition + bonus.Addition);
            }
        }

        ref var soldiers = ref sums[(int)FourPropertiesType.TYPE_SOLDIERS];
        soldiers = soldiers with { Addition = soldiers.Addition * Const.SoldierToHealth };
    }

    private bool Counts(in Bonus bonus, FateTeamType teamType, int teamIndex) =>
        (bonus.Legion == BuffEffect.AllLegions || bonus.Legion == (int)hero.BaseHeroData.SoldierType)
        && (bonus.TeamType == FateTeamType.None || bonus.TeamType == teamType)
        && (bonus.TeamType != FateTeamType.PVP || bonus.TeamIndex == teamIndex);

    private record struct Bonus(COEffectType Type, int Legion, FateTeamType TeamType, int TeamIndex, float Percent, float Addition);

    private readonly record struct Sum(float Percent, float Addition)
    {
        public int Raise(int property) => (int)((property + Addition) * (1 + Percent));
    }
}
