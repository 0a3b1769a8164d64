using Hufu.Game.Core;
using Hufu.Game.Net;
using Hufu.Tables;
using NetMsg;

namespace Hufu.Game.State;

public sealed partial class PlayerData
{
    private readonly List<LocalHeroData> heroes = [];
    private readonly Dictionary<long, LocalHeroData> heroesByUid = [];

    /// <summary>
    /// Raised when the server has sent heroes. Handlers receive their ids, and for each hero whether it was added, updated or removed.
    /// </summary>
    public Notice<List<long>, List<DataChangeType>> OnHeroesChanged { get; } = new();

    /// <summary>
    /// Raised when the server has updated the skills of a hero. Handlers receive the hero's id and the id of a newly learned skill. The skill's id is
    /// 0 if the hero has learned no new skill. Both ids are 0 if the player doesn't have the hero.
    /// </summary>
    public Notice<long, int> OnHeroSkillChanged { get; } = new();

    /// <summary>Raised when the hero page shows another hero, or new values of the same hero. Handlers receive the shown hero.</summary>
    public Notice<LocalHeroData> OnHeroInfoUpdateHeroSuccess { get; } = new();

    /// <summary>The player's heroes, in the order in which the server sent them.</summary>
    public IReadOnlyList<LocalHeroData> Heroes => OnHeroesChanged.Of(heroes);

    /// <summary>Ids of new heroes that the player hasn't looked at yet.</summary>
    public List<long> NewHeroes { get; } = [];

    /// <summary>
    /// New heroes that the game still has to present to the player, as ids of their hero cards. The page that presents a hero removes the id.
    /// </summary>
    public List<int> GetHeroList { get; } = [];

    /// <summary>
    /// Class ids of new heroes that haven't been presented to the player yet. All cards of the same hero have the same class id. A second card of a
    /// hero doesn't count as a new hero.
    /// </summary>
    public HashSet<int> UnseenClasses { get; } = [];

    /// <summary>Id of the hero card that the player chose at the start of the game.</summary>
    public int SelectedHero { get; set; }

    public bool ReqHero { get; private set; }

    public LocalHeroData? GetHeroByUid(long uid) => OnHeroesChanged.Of(heroesByUid).GetValueOrDefault(uid);

    /// <summary>Returns one of the player's cards of this hero, or null if there is none.</summary>
    public LocalHeroData? IsGetHeroByClass(int classid) => OnHeroesChanged.Of(heroes).Find(hero => hero.BaseHeroData.Class == classid);

    /// <summary>
    /// Returns whether the player already has the hero on this card. Another card of the same hero is only useful for promoting the hero.
    /// </summary>
    public bool IsServing(int cardId) => HeroHeroTable.Instance.findById(cardId) is { } card && IsGetHeroByClass(card.Class) != null;

    public List<LocalHeroData> GetHeroesByClass(int classId) => OnHeroesChanged.Of(heroes).FindAll(hero => hero.BaseHeroData.Class == classId);

    /// <summary>
    /// Returns the player's other cards of <paramref name="hero"/>, the least trained first. The player can sacrifice these cards to promote the
    /// hero.
    /// </summary>
    /// <param name="removeNotEat">True to return only as many cards as the next promotion needs, and no cards that the player has promoted or put in
    /// a team. False to return all other cards.</param>
    public List<LocalHeroData> GetStarUpCostHero(LocalHeroData hero, bool removeNotEat)
    {
        var material = GetHeroesByClass(hero.BaseHeroData.Class);
        material.RemoveAll(other => other.UID == hero.UID || (removeNotEat && IsMissed(other)));
        material.Sort(static (a, b) => GrowthOf(a).CompareTo(GrowthOf(b)));
        if (!removeNotEat)
            return material;

        var step = EvolveCostTable.Instance.findByStarAndStarLevel(hero.BaseHeroData.Star, hero.HeroStarLevel + 1, hero.Children.Count);
        var taken = 0;
        var cards = 0;
        while (step != null && taken < material.Count && (taken == 0 || cards < step.NeedCard))
            cards += material[taken++].RealCardNum;
        return material[..taken];

        static (int Awakenings, int StarLevel, int Level, long Uid) GrowthOf(LocalHeroData hero) =>
            (hero.Children.Count, hero.HeroStarLevel, hero.HeroLevel, hero.UID);
    }

    /// <summary>Returns whether the player probably wants to keep the hero, because the hero was promoted or is in a team.</summary>
    private bool IsMissed(LocalHeroData hero) => hero.Children.Count > 0 || hero.HeroStarLevel > 0 || GetIsTeam(hero.UID);

    private void OnHeroAck(NetMessage message)
    {
        if (Util.BodyOf<HeroAck>(message) is { } reply)
        {
            var uids = new List<long>();
            var changes = new List<DataChangeType>();
            foreach (var info in reply.Heros)
            {
                if (Take(info) is not { } change)
                    continue;
                uids.Add((long)info.Udid);
                changes.Add(change);
            }

            OnHeroesChanged.Raise(uids, changes);
        }

        ReqHero = true;
    }

    /// <summary>Adds, updates or removes a hero. The server sends card id 0 for a hero that was removed.</summary>
    /// <returns>What was done. Null if the removed hero wasn't known.</returns>
    private DataChangeType? Take(HeroInfo info)
    {
        var hero = GetHeroByUid((long)info.Udid);
        if (info.Id == 0)
        {
            if (hero == null)
                return null;
            heroes.Remove(hero);
            heroesByUid.Remove(hero.UID);
            return DataChangeType.TYPE_DELETE;
        }

        if (hero != null)
        {
            hero.UpdateHero(info);
            return DataChangeType.TYPE_UPDATE;
        }

        hero = new LocalHeroData();
        hero.UpdateHero(info);
        hero.localBuffData.FollowPlayer();
        if (ReqHero && !heroes.Exists(other => other.BaseHeroData.Class == hero.BaseHeroData.Class))
            UnseenClasses.Add(hero.BaseHeroData.Class);
        heroes.Add(hero);
        heroesByUid.Add(hero.UID, hero);
        return DataChangeType.TYPE_ADD;
    }

    private void OnUpdateSkill(NetMessage message)
    {
        if (Util.BodyOf<UpdateSkill>(message) is not { } update)
            return;
        if (GetHeroByUid((long)update.HeroUid) is not { } hero)
        {
            OnHeroSkillChanged.Raise(0, 0);
            return;
        }

        var added = 0;
        foreach (var info in update.Skills)
        {
            if (hero.FindUnlockedSkill((int)info.SkillId) is { } skill)
            {
                skill.UpdateSkill(info);
            }
            else if (info.SkillId != 0)
            {
                hero.HeroSkills.Add(LocalHeroSkillData.Of(info));
                added = (int)info.SkillId;
            }
        }

        hero.IsUpdateProperty();
        OnHeroSkillChanged.Raise(hero.UID, added);
    }
}
