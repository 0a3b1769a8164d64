using Hufu.Game.Core;
using Hufu.Game.Net;
using Hufu.Game.State;
using Hufu.Game.Tutorial;
using Hufu.Game.Ui;
using Hufu.Tables;
using NetMsg;
using static Hufu.Game.World.WorldMonster;

namespace Hufu.Game.World;

/// <summary>What happens when the player's figure has reached a monster: a talk, a battle, a find, or the way on to a city.</summary>
public sealed class MonsterEncounter(WorldPlayerNew avatar)
{
    private readonly AdventureEncounter adventures = new(avatar);

    private static PlayerData Player => PlayerData.Instance;

    /// <summary>Tells guides that something begins at the monster.</summary>
    public static void Announce(WorldMonster monster) => WorldEventCenter.Instance.TriggerEvent(WorldEventType.WORLD_EVENT_REACH_MONSTER, monster.MonsterId);

    /// <param name="returnFromBattle">The figure stood here already, and its battle is over.</param>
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

    /// <summary>The talk that the server chose for the quest, or the first one.</summary>
    private static int TalkOf(LocalQuestData quest, int[]? talks) =>
        talks is not { Length: > 0 } ? 0 : talks[quest.QuestData!.Dialog < talks.Length ? quest.QuestData.Dialog : 0];

    public static void Talk(LocalQuestData quest, QuestDialogType type, Action ended, int speaker = -1) => MenuHelper.ShowDialogPage(
        TalkOf(quest, DialogQuestDialogTable.Instance.findByIdAndType((int)quest.QuestType, type)?.Dialogs), ended, selectedCharacter: speaker,
        contentProccessor: text => text.Replace("$city$", quest.GetCityString()).Replace("$playername$", Player.PlayerName), bioBtnCallBack: static () => { });

    /// <summary>An arrival that the player didn't ask for, as after entering the game, opens nothing unless a prize waits.</summary>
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
        var battle = quest.QuestData!.Battle;
        if (quest.IsInProgress && !returnFromBattle)
        {
            Talk(quest, QuestDialogType.Start, () => MenuHelper.ShowBattleUI((long)battle.BattleId), (int)battle.EnemyLeader);
            Announce(bandits);
        }
        else if (quest.IsInProgress)
            Talk(quest, QuestDialogType.EndFail, avatar.GotoNearestCity);
        else if (quest.CanSubmit() && TutorialSystem.Instance.CurrentId == -1)
            Talk(quest, QuestDialogType.EndSucc, avatar.ReturnFromMonster);
    }

    private void Search(LocalQuestData quest)
    {
        if (!quest.IsInProgress)
        {
            avatar.ReturnFromMonster();
            return;
        }

        var search = quest.QuestData!.Discovery;
        NetHelper.reqDoQuest(quest.UID, null, null);
        MenuHelper.ShowDialogPage(
            TalkOf(quest, DialogDiscoveryQuestDialogTable.Instance.findByFinishedType((FinishedType)search.Type)?.Start), () => ShowFind(quest, search),
            selectedCharacterName: search.Name, contentProccessor: Fill, bioBtnCallBack: static () => { });

        string Fill(string text)
        {
            text = text.Replace("$city$", quest.GetCityString()).Replace("$heroname$", Util._T(search.Name));
            return ItemPropTable.Instance.findById((int)search.Item) is { } item ? text.Replace("$item$", Util._T(item.Name)) : text;
        }
    }

    private void ShowFind(LocalQuestData quest, QuestDiscovery search)
    {
        if (search.Type == QuestDiscoveryFinishedType.FindHero)
            MenuManager.Instance.showPage(Const.Menu.PAGE_DISCOVERY_HERO, quest.UID, GoHomeWithoutPage);
        else if (search.Type == QuestDiscoveryFinishedType.FindItem)
            MenuHelper.ShowAwardPage(new Award { Items = { Util.itemProp((int)search.Item, 1) } }, avatar.ReturnFromMonster);
        else
            avatar.ReturnFromMonster();
    }

    private void GoHomeWithoutPage(ActionResultType result)
    {
        if (result == ActionResultType.NOT_FOUND)
            avatar.ReturnFromMonster();
    }
}
