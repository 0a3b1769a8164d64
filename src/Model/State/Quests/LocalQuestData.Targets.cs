using Hufu.Game.Core;
using Hufu.Tables;
using NetMsg;
using QuestType = NetMsg.QuestType;

namespace Hufu.Game.State;

/// <content>What the player must do for a quest.</content>
public sealed partial class LocalQuestData
{
    /// <summary>Id of the hero that the player must visit, befriend or recruit for the quest; 0 if there is none.</summary>
    public int HostClass => (int?)(QuestType switch
    {
        QuestType.VisitQuest => QuestData?.Visit?.HeroClass,
        QuestType.Befriend => QuestData?.Befriend?.HeroClass,
        QuestType.Induce => QuestData?.Induce?.HeroClass,
        _ => null,
    }) ?? 0;

    public string HostName => Util.sGetHeroNameByClass(HostClass);

    /// <summary>The leader of the enemies whom the player must defeat. Null if there are none.</summary>
    public EnemyEnemyData? Foe =>
        EnemyEnemyTable.Instance.findById((int)(QuestData?.Battle?.EnemyLeader ?? QuestData?.BattleTeam?.EnemyLeader ?? 0));

    /// <summary>Whether the quest is a search for a hero. False if the player must search for an item, and for all other quests.</summary>
    public bool IsSearchForHero =>
        QuestData?.Discovery?.Type is QuestDiscoveryFinishedType.FindHeroError or QuestDiscoveryFinishedType.NotFindHero or QuestDiscoveryFinishedType.FindHero;

    /// <summary>Returns the resource and the amount that a collection quest requires. Null for other quests.</summary>
    public string? GetTargetTypeString() => GetResourceName() is { } resource ? Amount(resource) : null;

    public string GetTargetString() => (QuestType, QuestData) switch
    {
        (QuestType.ConstructAgriculture, _) => InCity("LOC_UI_FONT_SANS_TASK_AGRICULTURE_POSITION", GetTarget()),
        (QuestType.ConstructBusiness, _) => InCity("LOC_UI_FONT_SANS_TASK_BUSINESS_POSITION", GetTarget()),
        (QuestType.ConstructMilitary, _) => InCity("LOC_UI_FONT_SANS_TASK_MILITARY_POSITION", GetTarget()),
        (QuestType.ConscriptionQuest, _) => InCity("LOC_UI_FONT_SANS_TASK_RECRUITS_POSITION", GetTarget()),
        (QuestType.BattleCateran, { Battle: { } battle }) when EnemyTeamTable.Instance.findById((int)battle.EnemyTeam) is { } band =>
            InCity("LOC_UI_FONT_SANS_TASK_GO_ATTACK_POSITION", Util._T(band.Name)),
        (QuestType.VisitQuest, _) when HostName is { Length: > 0 } host => InCity("LOC_UI_FONT_SANS_TASK_VISIT", host),
        (QuestType.Discovery, _) => InCity(IsSearchForHero ? "LOC_UI_QUEST_DISCOVERY_HERO_POSITION" : "LOC_UI_QUEST_DISCOVERY_ITEM_POSITION", ""),
        (QuestType.Collection, _) => Deliver(GetTargetTypeString()),
        (QuestType.BattleTeam, { BattleTeam: { } rival }) => Util._T(rival.EnemyName),
        (QuestType.HandInItem, { HandInItem: { } goods }) => Deliver(goods.IsSpecialty ? ItemName(goods.ItemId) : GroupName(goods.GroupId)),
        (QuestType.Befriend or QuestType.Induce, _) => HostName,
        (QuestType.Purchase, { Purchase: { } order }) => Amount(ItemName(order.Item)),
        _ => "",
    };

    private static string Deliver(string? goods) => Util.Fill("LOC_UI_FONT_SANS_TASK_COLLECTION_POSITION", goods);

    private static string ItemName(uint? item) => ItemPropTable.Instance.findById((int)(item ?? 0)) is { } row ? Util._T(row.Name) : "";

    private static string GroupName(uint group) =>
        QuestHandInItemGroupTable.Instance.find(row => row.GroupID == group) is { } first ? Util._T(first.GroupName) : "";

    private string InCity(string key, object what) => Util.Fill(key, GetCityString(), what);

    private string Amount(string thing) => Util.Fill("LOC_UI_QUEST_AMOUNT_OF", thing, GetTarget());
}
