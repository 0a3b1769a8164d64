using Hufu.Engine;

namespace Hufu.Battle;

/// <summary>
/// Creates the filters and actions of all skills in a fight. Skills that use the same filter or action share one object. The library also keeps the
/// triggers of the skills.
/// </summary>
internal sealed class SkillLibrary
{
    private readonly Fight fight;
    private readonly Dictionary<int, HeroSkillAction?> actions = [];

    public SkillLibrary(Fight fight)
    {
        const int Reward = GameBattleConfig.LEGION_KILL_REWARD_BUFF_ID;
        this.fight = fight;
        Filters = new SkillFilters(fight);
        KillReward = HeroSkillBuff.Create(Reward, buffClass: Reward, effectClass: Reward);
        KillReward?.Init(source: null, duration: 0, additionValue: 0);
    }

    public SkillFilters Filters { get; }

    public SkillTriggers Triggers { get; } = new();

    /// <summary>The buff that a legion gets for defeating another one.</summary>
    public HeroSkillBuff? KillReward { get; }

    /// <summary>Returns the skill action with this id from the action table. Returns null if the id is 0 or isn't in the table.</summary>
    public HeroSkillAction? CreateAction(int id)
    {
        if (id == 0)
            return null;
        if (actions.TryGetValue(id, out var known))
            return known ?? throw new InvalidDataException($"HeroSkillAction {id} leads back to itself.");
        if (HeroSkillActionTable.Instance.find(row => row.ID == id) is not { } row)
        {
            Log.Error($"HeroSkillAction {id} Not Found!");
            return null;
        }

        actions[id] = null;
        return actions[id] = row.Type switch
        {
            SkillActionType.DAMAGE or SkillActionType.TACTICS_DAMAGE => new ActionDamage(fight, row),
            SkillActionType.HEAL or SkillActionType.HEAL_PERCENT => new ActionHeal(fight, row),
            SkillActionType.ADD_MORALE or SkillActionType.REDUCE_MORALE => new ActionMorale(fight, row),
            SkillActionType.ADD_AP or SkillActionType.REDUCE_AP => new ActionAp(fight, row),
            SkillActionType.ADD_BUFF => new ActionAddBuff(fight, row),
            SkillActionType.REMOVE_BUFF => new ActionRemoveBuff(fight, row),
            SkillActionType.SHOOT => new ActionShoot(fight, row),
            SkillActionType.EFFECT => new ActionEffect(fight, row),
            SkillActionType.DELAY => new ActionDelay(fight, row),
            SkillActionType.SET_TARGET => new ActionSetTarget(fight, row),
            SkillActionType.SUMMON_AT or SkillActionType.SUMMON_AROUND or SkillActionType.SUMMON_MIRROR => new ActionSummon(fight, row),
            SkillActionType.TELEPORT_AT or SkillActionType.TELEPORT_AROUND => new ActionTeleport(fight, row),
            SkillActionType.QUICK_RUSH => new ActionRush(fight, row),
            SkillActionType.RESET_CD => new ActionResetCd(fight, row),
            SkillActionType.RELIVE => new ActionRelive(fight, row),
            _ => throw new NotSupportedException($"ActionType {row.Type}{id} Not Supported"),
        };
    }
}
