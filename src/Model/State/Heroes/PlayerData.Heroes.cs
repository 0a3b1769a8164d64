using Hufu.Game.Core;
using Hufu.Game.Net;
using Hufu.Tables;
using NetMsg;

namespace Hufu.Game.State;

/// <content>The heroes that the player owns.</content>
public sealed partial class PlayerData
{
    private readonly List<LocalHeroData> heroes = [];
    private readonly Dictionary<long, LocalHeroData> heroesByUid = [];

    /// <summary>Tells the heroes that a push named, and what it did to each.</summary>
    public Notice<List<long>, List<DataChangeType>> OnHeroesChanged { get; } = new();

    /// <summary>Tells the hero and the last skill that is new to it; 0 and 0 for a hero that nobody knows.</summary>
    public Notice<long, int> OnHeroSkillChanged { get; } = new();

    /// <summary>The page of a hero has drawn its copy of him anew.</summary>
    public Notice<LocalHeroData> OnHeroInfoUpdateHeroSuccess { get; } = new();

    /// <summary>The owned heroes, in the order in which they first came.</summary>
    public IReadOnlyList<LocalHeroData> Heroes => OnHeroesChanged.Of(heroes);

    /// <summary>Those whom the player hasn't looked at since they came.</summary>
    public List<long> NewHeroes { get; } = [];

    /// <summary>Cards of new heroes that wait to be presented. Pages fill the list, and the presentation empties it.</summary>
    public List<int> GetHeroList { get; } = [];

    /// <summary>The classes of heroes who have begun to serve him, in whatever way, and whom no page has shown him yet.</summary>
    public HashSet<int> UnseenClasses { get; } = [];

    /// <summary>The card of the hero that the player chose at the beginning.</summary>
    public int SelectedHero { get; set; }

    public bool ReqHero { get; private set; }

    public LocalHeroData? GetHeroByUid(long uid) => OnHeroesChanged.Of(heroesByUid).GetValueOrDefault(uid);

    /// <summary>The first hero of a class.</summary>
    public LocalHeroData? IsGetHeroByClass(int classid) => OnHeroesChanged.Of(heroes).Find(hero => hero.BaseHeroData.Class == classid);

    /// <summary>The hero of that card serves the player already: another card can only raise the first.</summary>
    public bool IsServing(int cardId) => HeroHeroTable.Instance.findById(cardId) is { } card && IsGetHeroByClass(card.Class) != null;

    public List<LocalHeroData> GetHeroesByClass(int classId) => OnHeroesChanged.Of(heroes).FindAll(hero => hero.BaseHeroData.Class == classId);

    /// <summary>
    /// The heroes that a star-up of this one can use up, the least grown first. Without those that the player would miss, it
    /// is as many of them as the next step takes.
    /// </summary>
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

    /// <summary>The player has worked on the hero or needs it somewhere.</summary>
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

    /// <summary>Takes over one record; a record without a card says that the hero is gone.</summary>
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
