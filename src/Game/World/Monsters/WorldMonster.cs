using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.Net;
using Hufu.Game.Ui;
using Shareproto;

namespace Hufu.Game.World;

/// <summary>A figure beside a road that stands for something to go to: bandits, a place to search, a challenger, invaders.</summary>
public sealed class WorldMonster : Component
{
    /// <summary>Each kind has so many ids of its own.</summary>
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

    /// <summary>The id of what it stands for: of the quest, the event, the round, the point.</summary>
    public ulong DataUID { get; init; }

    /// <summary>The place that handed out an adventure; -1 for other kinds.</summary>
    public int WareId { get; init; } = -1;

    public int PathId { get; init; }

    public float PathPercent { get; init; }

    /// <summary>Tells it from monsters of all kinds.</summary>
    public long MonsterId => (long)DataUID + (long)Type * IdsOfKind;

    private static MenuManager Pages => MenuManager.Instance;

    /// <summary>Opens the page of its kind.</summary>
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

    /// <summary>Those who wait for a fight let the player hear it.</summary>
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

    /// <summary>Others may have beaten the guard while the player was on the way to it.</summary>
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

    /// <summary>The page shows its heroes, so they are asked for first when they aren't known.</summary>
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
