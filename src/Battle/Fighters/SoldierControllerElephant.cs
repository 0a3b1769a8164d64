/*
 * Gathers enemies around the target through a crowd search, then strikes them in a second pass, so
 * that no strike lands while the search is still running.
 */
using Hufu.Engine;

namespace Hufu.Battle;

/// <summary>An elephant. Its attacks hit the target with full damage and every enemy around the target with half.</summary>
internal sealed class SoldierControllerElephant : SoldierControllerBase
{
    private const float TrampleRange = 10;
    private const float BystanderShare = 0.5f;

    private readonly List<SoldierControllerBase> victims = new(32);
    private readonly Func<CrowdAgent, float, float> onSearch;

    public SoldierControllerElephant(LegionControllerBase legion, bool isHero)
        : base(legion, isHero) => onSearch = OnSearch;

    private protected override void OnAttackPoint()
    {
        var hasOwnVoice = HeroData is { BaseHeroData.SoundGroup.Length: > 0 };
        if (!hasOwnVoice && Fight.LooksRandom.Value <= GameBattleConfig.SOLDIER_ELEPHANT_ATTACK_SOUND_OPPORTIUNITY)
            Fight.Listener.PlaySoldierSound("elephant_attack", this);
        var target = Target;
        victims.Clear();
        // Without a target, the search centres on the elephant itself, and all victims get the 0.5
        // share because none of them equals null.
        Fight.Crowd.Search((target ?? this).Position, TrampleRange, onSearch);
        foreach (var victim in victims)
        {
            if (victim.CanBeSelected)
                Strike(victim, victim == target ? 1 : BystanderShare);
        }

        // Set even if nobody was struck. The legion's step sound depends on it.
        Legion.HasContactEnemy = true;
    }

    private float OnSearch(CrowdAgent agent, float rangeSqr)
    {
        if (agent.Owner is SoldierControllerBase other && other.Legion.Camp != Legion.Camp)
            victims.Add(other);
        // Returns the squared range unchanged, so that finding one fighter doesn't narrow the
        // search for others.
        return rangeSqr;
    }
}
