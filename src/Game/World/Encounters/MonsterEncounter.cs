using Hufu.Game.Core;
using Hufu.Game.Quests;
using Hufu.Game.State;
using Hufu.Game.Tutorial;
using Hufu.Game.Ui;
using Hufu.Tables;
using static Hufu.Game.World.WorldMonster;

namespace Hufu.Game.World;

/// <summary>
/// Decides what happens when the player's figure reaches a monster: a dialog, a battle or a search begins, or the figure goes on to the nearest city.
/// </summary>
public sealed class MonsterEncounter(WorldPlayerNew avatar)
{
    private readonly AdventureEncounter adventures = new(avatar);

    /// <summary>Notifies the tutorial that an encounter with the monster begins.</summary>
    public static void Announce(WorldMonster monster) => WorldEventCenter.Instance.TriggerEvent(WorldEventType.WORLD_EVENT_REACH_MONSTER, monster.MonsterId);

    /// <param name="returnFromBattle">True if the player comes back from a battle against this monster, instead of arriving on the road.</param>
    public void ReachMonster(long monsterId, bool returnFromBattle)
    {
        switch (WorldMonsterManager.Instance?.GetWorldMonster(monsterId))
        {
            case null:
            case { Type: MonsterType.CYCLE_BATTLE } when returnFromBattle:
                avatar.GotoNearestCity();
                break;
            case { Type: MonsterType.CYCLE_BATTLE } enemy:
                Announce(enemy);
                MenuHelper.ShowBattleUI(Player.CycleBattleData.BattleId, EnterBattleType.CycleBattle);
                break;
            case { Type: MonsterType.QUEST_BATTLE } bandits when Player.GetQuestByUid((long)bandits.DataUID) is { } quest:
                MeetBandits(bandits, quest, returnFromBattle);
                break;
            case { Type: MonsterType.QUEST_DISCOVERY } place when Player.GetQuestByUid((long)place.DataUID) is { } quest:
                Search(quest);
                break;
            case { Type: MonsterType.ADVANTURE_EVENT_CONTINUEOUS_BATTLE } figure:
                adventures.Begin(figure, returnFromBattle);
                break;
            case { Type: MonsterType.HERO_CHALLENGE } challenger:
                MeetChallenger(challenger);
                break;
        }
    }

    /// <summary>
    /// Opens the dialog of a hero who challenges the player. After a login and after some battles, the player may still be standing beside the hero.
    /// In this case, the dialog only opens if the player can collect an award.
    /// </summary>
    private static void MeetChallenger(WorldMonster challenger)
    {
        if (!Player.HeroChallengeData.IsFirstReachHeroChallenge && Player.HeroChallengeData.HeroChallengeEvents.GetValueOrDefault(challenger.DataUID)?.Result is null or 0)
        {
            Player.HeroChallengeData.IsFirstReachHeroChallenge = true;
            return;
        }

        Announce(challenger);
        MenuManager.Instance.showPage(Const.Menu.PAGE_WORLD_HERO_CHALLENGE_DIALOG, new MenuHelper.WorldHeroChallengeWrapper(challenger.DataUID));
    }

    private void MeetBandits(WorldMonster bandits, LocalQuestData quest, bool returnFromBattle)
    {
        var (battleId, leader) = quest.QuestData!.BattleTeam is { } rival
            ? (rival.BattleId, rival.EnemyLeader) : (quest.QuestData.Battle.BattleId, quest.QuestData.Battle.EnemyLeader);
        if (quest.IsInProgress && !returnFromBattle)
        {
            quest.Talk(QuestDialogType.Start, () => MenuHelper.ShowBattleUI((long)battleId), (int)leader);
            Announce(bandits);
        }
        else if (quest.IsInProgress)
        {
            quest.Talk(QuestDialogType.EndFail, avatar.GotoNearestCity);
        }
        else if (quest.CanSubmit() && !TutorialSystem.Instance.IsUnderWay)
        {
            quest.Talk(QuestDialogType.EndSucc, avatar.ReturnFromMonster);
        }
    }

    private void Search(LocalQuestData quest)
    {
        if (quest.IsInProgress)
            QuestSearch.Begin(quest, avatar.ReturnFromMonster);
        else
            avatar.ReturnFromMonster();
    }
}
