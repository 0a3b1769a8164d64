using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.Net;
using Hufu.Game.State;
using static Hufu.Game.World.WorldMonster;

namespace Hufu.Game.World;

/// <content>The labels of resource points, monsters, and other players with their teams.</content>
public sealed partial class WorldNamePanel
{
    /// <summary>Height of a resource point's label above the ground.</summary>
    private const float ResourceHeight = 36;
    private const float MonsterHeight = 40;
    private const float TravellerHeight = 36;

    public ResourceLabel ResourceNameTemplate;
    public MonsterLabel ResourceMonsterTemplate;
    public MonsterLabel BarbariansMonsterTemplate;
    public HeroChallengeLabel HeroChallengeTemplate;
    public TravellerLabel PlayerNameTemplate;

    private readonly Dictionary<ulong, ResourceLabel> resourceNames = [];
    private readonly Dictionary<WorldMonster, MonsterLabel> monsterNames = [];
    private readonly Dictionary<WorldMonster, HeroChallengeLabel> challengerNames = [];
    private readonly Dictionary<WorldAgent, TravellerLabel> travellerNames = [];

    /// <summary>Creates or updates the label of a resource point. Does nothing if the point isn't on the map.</summary>
    /// <param name="isPlayerRes">Whether the point belongs to the player alone. Countries compete for all other points.</param>
    public void InitOrUpdateResourceName(bool isPlayerRes, ulong id)
    {
        if (WorldResourceManager.Instance?.GetWorldResource(isPlayerRes).GetValueOrDefault(id) is not { } point)
            return;
        var label = LabelOf(resourceNames, id, ResourceNameTemplate, point.Node, ResourceHeight);
        Events.Of(label.Touch).Click.Set(point.Click);
        if (isPlayerRes && Player.GetResourceByUid(id) is { } own)
            label.Show(own);
        else if (!isPlayerRes && World.GetResourceByUid(id) is { } contested)
            label.Show(contested);
    }

    /// <summary>
    /// Updates the labels of all resource points that countries compete for. Call this when the player moves to another country, because the colors
    /// of the labels depend on the player's country.
    /// </summary>
    private void UpdateContestedPoints()
    {
        foreach (var id in World.Resources.Keys)
            InitOrUpdateResourceName(isPlayerRes: false, id);
    }

    public void RemoveResourceName(ulong id) => Remove(resourceNames, id);

    /// <summary>
    /// Asks the server for the teams and the remaining amount at each resource point. The labels are updated when the replies arrive.
    /// </summary>
    public void RefreshWorldResource()
    {
        if (!asksServer || NetManager.Instance.Restoring)
            return;
        NetHelper.reqForceResourceDetailInfo(World.Resources.Keys);
        NetHelper.reqResourceDetailInfo(Player.Resources.Keys);
    }

    public void UpdateResourceMonsterName(ResourceMonsterData? data, ulong monsterId)
    {
        if (data?.ResourceSoldier is not { } told || World.GetResourceMonster(monsterId) is not { } monster)
            return;
        NameOf(monster, ResourceMonsterTemplate).Show(data.Title, Util.GetResSprNameByType((int)told.Enemytype));
        UpdateResuMonstAwardIcon(monsterId, World.ShowsAwardMarks);
    }

    /// <summary>Shows or hides the icon of a monster's award.</summary>
    public void UpdateResuMonstAwardIcon(ulong monsterId, bool open)
    {
        if (World.GetResourceMonster(monsterId) is { } monster)
            monsterNames.GetValueOrDefault(monster)?.Bg.Active = open;
    }

    public void UpdateBarbariansMonsterName(BarbariansMonsterData? data, ulong pointId)
    {
        if (data != null && WorldMonsterManager.Instance?.GetWorldMonster(MonsterType.BARBARIANS_MONSTER, pointId) is { } monster)
            NameOf(monster, BarbariansMonsterTemplate).Show(data.Title, "MainWarning");
    }

    public void UpdateHeroChallengeName(LocalHeroChallengeData.EventData? challenge)
    {
        if (challenge != null && WorldMonsterManager.Instance?.GetWorldMonster(MonsterType.HERO_CHALLENGE, challenge.Id) is { } monster)
            LabelOf(challengerNames, monster, HeroChallengeTemplate, monster.Node, MonsterHeight).Show(challenge);
    }

    public void RemoveMonsterName(WorldMonster monster)
    {
        Remove(monsterNames, monster);
        Remove(challengerNames, monster);
    }

    public void InitPlayerName(WorldAgent agent, string name, int force) => NameOf(agent).Show(name, force, errand: null);

    public void UpdateWorldTeamName(OnlineWorldTeamData data, WorldAgent agent) =>
        NameOf(agent).Show(data.UserInfo.Name, (int)data.UserInfo.Force, Util.GetWorldTeamStatusSpriteByPathData(data.PathData));

    public void SetTravellerNameVisible(WorldAgent agent, bool visible) => travellerNames.GetValueOrDefault(agent)?.IsHidden = !visible;

    /// <summary>Hides the label of a figure. The label is kept, because the figure is reused for another player.</summary>
    public void RemoveTravellerName(WorldAgent agent) => SetTravellerNameVisible(agent, visible: false);

    private TravellerLabel NameOf(WorldAgent agent) => LabelOf(travellerNames, agent, PlayerNameTemplate, agent.Node, TravellerHeight);

    private MonsterLabel NameOf(WorldMonster monster, MonsterLabel template)
    {
        var label = LabelOf(monsterNames, monster, template, monster.Node, MonsterHeight);
        Events.Of(label.Touch).Click.Set(() => WorldClickOperationManager.OnWorldObjectClick(monster.OnClick, monster));
        return label;
    }

    private void ShowChallengeTimes()
    {
        foreach (var label in challengerNames.Values)
            label.ShowTime();
    }
}
