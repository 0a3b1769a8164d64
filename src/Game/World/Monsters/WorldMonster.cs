using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.Net;
using Hufu.Game.Ui;
using Shareproto;

namespace Hufu.Game.World;

/// <summary>A target beside a road, such as bandits, a challenger, invaders or a place to search. The player or a team can travel to it.</summary>
public sealed class WorldMonster : Component
{
    /// <summary>Number of ids that are reserved for each <see cref="MonsterType"/>.</summary>
    private const long IdsOfKind = 1 << 28;

    private Voice? sound;

    public enum MonsterType
    {
        INVALID = -1,
        QUEST_BATTLE,
        ADVANTURE_EVENT_CONTINUEOUS_BATTLE,
        CYCLE_BATTLE,
        QUEST_DISCOVERY,
        RESOURCE_MONSTER,
        BARBARIANS_MONSTER,
        HERO_CHALLENGE,
    }

    public MonsterType Type { get; init; } = MonsterType.INVALID;

    /// <summary>
    /// Id of the quest, adventure, challenge or other thing that this target belongs to. <see cref="Type"/> says which of these it is.
    /// </summary>
    public ulong DataUID { get; init; }

    /// <summary>Only used for adventures: the id of the person or place that gives the adventure.</summary>
    public int WareId { get; init; } = -1;

    public int PathId { get; init; }

    public float PathPercent { get; init; }

    /// <summary>
    /// Id of this monster. It includes the monster's type, because monsters of different types can have the same <see cref="DataUID"/>.
    /// </summary>
    public long MonsterId => (long)DataUID + (long)Type * IdsOfKind;

    private static MenuManager Pages => MenuManager.Instance;

    /// <summary>Opens the page about this monster.</summary>
    public void OnClick()
    {
        switch (Type)
        {
            case MonsterType.HERO_CHALLENGE:
                if (Player.HeroChallengeData.HeroChallengeEvents.TryGetValue(DataUID, out var challenge))
                    Pages.showPage(Const.Menu.PAGE_WORLD_HERO_CHALLENGE, challenge);
                break;
            case MonsterType.BARBARIANS_MONSTER:
                this.Ask<SCGetLegionInvasion>(MessageId.CSGetLegionInvasion, new CSGetLegionInvasion { PointId = DataUID }, ShowInvaders);
                break;
            case MonsterType.RESOURCE_MONSTER:
                ShowGuard();
                break;
            default:
                StartSound();
                Pages.showPage(Const.Menu.PAGE_MONSTER, this);
                break;
        }

        MenuHelper.FoldLowerMenu();
    }

    /// <summary>
    /// Plays the monster's sound, if it has one. Only enemies from quests, adventures and the gauntlet (a series of battles) have a sound.
    /// </summary>
    public void StartSound()
    {
        sound?.Stop();
        sound = Type switch
        {
            MonsterType.QUEST_BATTLE => Audio.PlayOn("monster_1", Node),
            MonsterType.ADVANTURE_EVENT_CONTINUEOUS_BATTLE or MonsterType.CYCLE_BATTLE => Audio.PlayOn("monster_2", Node),
            _ => null,
        };
    }

    /// <summary>
    /// Opens the page about a band of robbers that guards resources. If the band has already been defeated, shows a message instead.
    /// </summary>
    public void ShowGuardInfo()
    {
        if (Player.GetResourceMonsterData(DataUID) == null)
            Tip.Say("LOC_UI_RESOURCEMONSTERINFO_HAS_DIED");
        else
            Pages.showPage(Const.Menu.PAGE_RESOURCE_MONSTERINFO, this);
    }

    protected override void OnDisable() => sound?.Stop();

    private void ShowInvaders(SCGetLegionInvasion troops)
    {
        if (WorldData.Instance.GetBarbariansMonsterByPoint(DataUID) is not { } legion)
            return;
        legion.PointInfos[DataUID] = troops;
        Pages.showPage(Const.Menu.PAGE_BARBARIANS_MONSTER_INFO, new MenuHelper.BarbariansInfoDataWrapper(DataUID));
    }

    /// <summary>
    /// Opens the page of a monster that guards resources. The page shows the monster's heroes. If they aren't known yet, requests them first.
    /// </summary>
    private void ShowGuard()
    {
        if (Player.GetResourceMonsterData(DataUID) is not { } record)
            return;
        if (record.ResourceBattleData != null)
        {
            ShowGuardInfo();
            return;
        }

        MenuHelper.AwaitModel(MessageId.ReqBattle, Player.OnResourceMonsterChange, ids => ids.Contains(DataUID), _ => ShowGuardInfo());
        NetHelper.reqBattle((long)record.ResourceSoldier.Enemybattleid);
    }
}
