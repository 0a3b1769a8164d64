using Hufu.Game.Core;
using Hufu.Game.Net;
using Hufu.Game.Ui;
using Hufu.Protocol;
using Hufu.Tables;
using NetMsg;
using Onlineproto;
using T = NetMsg.MessageType.Type;

namespace Hufu.Game.State;

/// <content>The heroes, and what the server counts for hero classes and skills beside them.</content>
public sealed partial class PlayerData
{
    private readonly List<LocalHeroData> heroes = [];
    private readonly Dictionary<long, LocalHeroData> heroesByUid = [];
    private readonly Dictionary<int, HeroLearnCDData> lessons = [];
    private readonly Dictionary<int, bool> recruited = [];

    /// <summary>Tells the heroes that a push named, and what it did to each.</summary>
    public event Action<List<long>, List<DataChangeType>>? OnHeroesChanged;

    /// <summary>Tells the hero and the last skill that is new to it; 0 and 0 for a hero that nobody knows.</summary>
    public event Action<long, int>? OnHeroSkillChanged;

    /// <summary>Tells the skills whose pages were counted, and those of them that are new.</summary>
    public event Action<List<long>, List<long>>? OnSkillFragmentChanged;

    public event Action<List<HeroFriendshipData>>? OnHeroFriendshipChanged;

    /// <summary>Tells hero classes.</summary>
    public event Action<List<int>>? OnGeneralSoulChanged;

    /// <summary>Tells hero classes.</summary>
    public event Action<List<int>>? OnHeroLearnCDChanged;

    /// <summary>The server has answered which recruits are taken, or failed to.</summary>
    public event Action? OnRecruitStatusChanged;

    /// <summary>The owned heroes, in the order in which they first came.</summary>
    public IReadOnlyList<LocalHeroData> Heroes => heroes;

    /// <summary>The pages of skill books.</summary>
    public List<SkillFragment> SkillFragments { get; } = [];

    /// <summary>By hero class.</summary>
    public Dictionary<int, HeroFriendshipData> HeroFriendship { get; } = [];

    /// <summary>What friendships gained since a page last showed it; that page empties the list.</summary>
    public List<HeroFriendshipData> GetFriendshipList { get; } = [];

    /// <summary>By hero class.</summary>
    public Dictionary<int, GeneralSoulData> GeneralSoul { get; } = [];

    /// <summary>The hero classes that the player has ever owned.</summary>
    public List<int> FirstHaveHeros { get; } = [];

    /// <summary>The hero classes whose atlas entry the player has activated.</summary>
    public List<int> ActiveHeros { get; } = [];

    /// <summary>Cards of new heroes that wait to be presented. Pages fill the list, and the presentation empties it.</summary>
    public List<int> GetHeroList { get; } = [];

    /// <summary>The card of the hero that the player chose at the beginning.</summary>
    public int SelectedHero { get; set; }

    /// <summary>The atlas entry that was activated last, until the atlas has shown it.</summary>
    public int CurActivationHeroClassId { get; set; }

    /// <summary>The equipment of all heroes.</summary>
    public LocalWeaponData WeaponData { get; } = new();

    /// <summary>The adventures.</summary>
    public AdvantureDataNew AdvDataNew { get; } = new();

    public bool ReqHero { get; private set; }

    public bool ReqFriendship { get; private set; }

    public bool ReqGeneralSoul { get; private set; }

    public bool ReqLearnCD { get; private set; }

    public LocalHeroData? GetHeroByUid(long uid) => heroesByUid.GetValueOrDefault(uid);

    /// <summary>The first hero of a class.</summary>
    public LocalHeroData? IsGetHeroByClass(int classid) => heroes.Find(hero => hero.BaseHeroData.Class == classid);

    public List<LocalHeroData> GetHeroesByClass(int classId) => heroes.FindAll(hero => hero.BaseHeroData.Class == classId);

    public bool IsOnceGetHeroByClass(int classid) => FirstHaveHeros.Contains(classid);

    public bool IsGetActivateHeroByClass(int classid) => ActiveHeros.Contains(classid);

    /// <summary>The atlas has an entry that can be activated.</summary>
    public bool IsShowRed() =>
        FirstHaveHeros.Count(static heroClass => HeroHeroTable.Instance.findByClass(heroClass) is { Use: true }) > ActiveHeros.Count;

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
        var (taken, cards) = (0, 0);
        while (step != null && taken < material.Count && (taken == 0 || cards < step.NeedCard))
            cards += material[taken++].RealCardNum;
        return material[..taken];

        static (int Awakenings, int StarLevel, int Level, long Uid) GrowthOf(LocalHeroData hero) =>
            (hero.Children.Count, hero.HeroStarLevel, hero.HeroLevel, hero.UID);
    }

    public int GetSkillFragmentBySkillId(int skillId) => (int)(FindFragment((uint)skillId)?.Value ?? 0);

    public HeroFriendshipData? GetHeroFriendshipByClass(int heroClass) => HeroFriendship.GetValueOrDefault(heroClass);

    public int GetGeneralSoulByClass(int heroClass) => GeneralSoul.GetValueOrDefault(heroClass)?.GeneralSoul ?? 0;

    public HeroLearnCDData? GetHeroLearnCDByClass(int heroClass) => lessons.GetValueOrDefault(heroClass);

    public bool GetRecruitStatusById(int recruitId) => recruited.GetValueOrDefault(recruitId);

    public void UpdateSkillFragmentList(IEnumerable<SkillFragment> entries)
    {
        var isFirst = SkillFragments.Count == 0;
        var (all, added) = (new List<long>(), new List<long>());
        foreach (var entry in entries)
        {
            all.Add(entry.Skillid);
            if (FindFragment(entry.Skillid) is { } known)
            {
                known.Value = entry.Value;
                continue;
            }

            SkillFragments.Add(entry);
            if (!isFirst)
                added.Add(entry.Skillid);
        }

        OnSkillFragmentChanged?.Invoke(all, added);
    }

    partial void InitializeHeroes()
    {
        EffectData.Initialize(this);
        AdvDataNew.init();
        WeaponData.Init();
    }

    partial void ResetHeroes()
    {
        ReqHero = ReqFriendship = ReqGeneralSoul = ReqLearnCD = false;
        heroes.Clear();
        heroesByUid.Clear();
        HeroFriendship.Clear();
        GetFriendshipList.Clear();
        GeneralSoul.Clear();
        lessons.Clear();
        recruited.Clear();
    }

    partial void ReleaseHeroes() => EffectData.Instance.Release();

    partial void TakeHeroes(sc_enter_srv reply) => onHeroAck(Replay(T.ReqHero, reply.Heroes));

    partial void TakeHeroGrowth(sc_enter_srv reply)
    {
        onHeroFriendshipAck(Replay(T.ReqHeroFriendship, reply.HeroFriendship));
        onGeneralSoulAck(Replay(T.ReqHeroGeneralSoul, reply.HeroGeneralSoul));
        onHeroLearnCDAck(Replay(T.ReqUserLearnVsCD, reply.UserLearnVsCd));
        AdvDataNew.onAdvantureInfoAck(Replay(T.NewAdvInfoReq, reply.Newadv));
        AddNew(reply.Firsthavehero?.Firsthavehero, FirstHaveHeros);
        AddNew(reply.Atlashero?.Atlashero, ActiveHeros);
        WeaponData.SetData(reply.Equips);
        EffectData.Changed();
    }

    private static void AddNew(IEnumerable<uint>? classIds, List<int> known)
    {
        foreach (int classId in classIds ?? [])
        {
            if (!known.Contains(classId))
                known.Add(classId);
        }
    }

    /// <summary>The player has worked on the hero or needs it somewhere.</summary>
    private bool IsMissed(LocalHeroData hero) => hero.Children.Count > 0 || hero.HeroStarLevel > 0 || GetIsTeam(hero.UID);

    private SkillFragment? FindFragment(uint skillId) => SkillFragments.Find(fragment => fragment.Skillid == skillId);

    private void onHeroAck(NetMessage message)
    {
        if (Util.CheckError(message) == ErrorCode.NoError)
        {
            var (uids, changes) = (new List<long>(), new List<DataChangeType>());
            foreach (var info in message.GetData<HeroAck>()!.Heros)
            {
                if (Take(info) is not { } change)
                    continue;
                uids.Add((long)info.Udid);
                changes.Add(change);
            }

            OnHeroesChanged?.Invoke(uids, changes);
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
        heroes.Add(hero);
        heroesByUid.Add(hero.UID, hero);
        return DataChangeType.TYPE_ADD;
    }

    private void onUpdateSkill(NetMessage message)
    {
        if (Util.CheckError(message) != ErrorCode.NoError)
            return;
        var update = message.GetData<UpdateSkill>()!;
        if (GetHeroByUid((long)update.HeroUid) is not { } hero)
        {
            OnHeroSkillChanged?.Invoke(0, 0);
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
        OnHeroSkillChanged?.Invoke(hero.UID, added);
    }

    private void OnCsreqSkillFragment(NetMessage message)
    {
        if (message.Error == ErrorCode.NoError && message.GetData<SCSkillFragmentAck>() is { } reply)
            UpdateSkillFragmentList(reply.Skillfragment);
    }

    private void OnScskillFragmentNtf(NetMessage message)
    {
        if (message.Error != ErrorCode.NoError || message.GetData<SCSkillFragmentNtf>() is not { } push)
            return;
        UpdateSkillFragmentList(push.Skillfragment);
        MenuManager.Instance.sendEvent(Const.UIEvents.EVENT_UPDATE_SKILL_FRAGMENT_DATA);
    }

    private void onHeroFriendshipAck(NetMessage message)
    {
        if (Util.CheckError(message) == ErrorCode.NoError)
        {
            var states = new List<HeroFriendshipData>();
            foreach (var info in message.GetData<HeroFriendshipAck>()!.HeroFri)
            {
                var state = new HeroFriendshipData((int)info.HeroClass, (int)info.FriendshipLv, (int)info.FriendshipExp);
                if (ReqFriendship)
                    GetFriendshipList.Add(GainOf(state));
                HeroFriendship[state.HeroClass] = state;
                states.Add(state);
            }

            OnHeroFriendshipChanged?.Invoke(states);
        }

        ReqFriendship = true;
    }

    /// <summary>What a friendship gained. A new level counts with the experience that it took.</summary>
    private HeroFriendshipData GainOf(HeroFriendshipData state)
    {
        var former = GetHeroFriendshipByClass(state.HeroClass);
        var exp = state.Exp - (former?.Exp ?? 0);
        if (former?.Level == state.Level)
            return state with { Level = 0, Exp = exp };
        return state with { Exp = exp + (HeroFriendshipLevelUpTable.Instance.findByLevel(state.Level)?.Exp ?? 0) };
    }

    private void onGeneralSoulAck(NetMessage message)
    {
        if (Util.CheckError(message) == ErrorCode.NoError)
        {
            var classes = new List<int>();
            foreach (var info in message.GetData<HeroGeneralSoulAck>()!.HeroSoul)
            {
                var heroClass = (int)info.HeroClass;
                if (heroClass != 0)
                    GeneralSoul[heroClass] = new GeneralSoulData(heroClass, (int)info.Num);
                classes.Add(heroClass);
            }

            OnGeneralSoulChanged?.Invoke(classes);
        }

        ReqGeneralSoul = true;
    }

    private void onHeroLearnCDAck(NetMessage message)
    {
        if (Util.CheckError(message) == ErrorCode.NoError)
        {
            var classes = new List<int>();
            foreach (var info in message.GetData<UserLearnVsCDAck>()!.CdInfo)
            {
                var heroClass = (int)info.HeroClass;
                lessons[heroClass] = new HeroLearnCDData(heroClass, (int)info.UserLearnVsCD);
                classes.Add(heroClass);
            }

            OnHeroLearnCDChanged?.Invoke(classes);
        }

        ReqLearnCD = true;
    }

    private void onRecruitedHeroAck(NetMessage message)
    {
        if (Util.CheckError(message) == ErrorCode.NoError)
        {
            var reply = message.GetData<RecruitedHeroAck>()!;
            foreach (var (recruitId, isRecruited) in reply.RecruitId.Zip(reply.Recruited))
                recruited[(int)recruitId] = isRecruited;
        }

        OnRecruitStatusChanged?.Invoke();
    }
}
