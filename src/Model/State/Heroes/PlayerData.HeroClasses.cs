using Hufu.Game.Core;
using Hufu.Game.Net;
using Hufu.Tables;
using NetMsg;

namespace Hufu.Game.State;

/// <content>The player's data about each hero, for example friendship. All cards of the same hero share this data.</content>
public sealed partial class PlayerData
{
    private readonly Dictionary<int, HeroLearnCDData> lessons = [];
    private readonly Dictionary<int, bool> recruited = [];

    public Notice<List<HeroFriendshipData>> OnHeroFriendshipChanged { get; } = new();

    /// <summary>Raised when the player has gained or lost souls of heroes. Handlers receive the class ids of these heroes.</summary>
    public Notice<List<int>> OnGeneralSoulChanged { get; } = new();

    /// <summary>
    /// Raised when the waiting times of heroes have changed. After a lesson or a practice duel with a hero, the player must wait until this hero is
    /// available again. Handlers receive the class ids of the heroes whose waiting times have changed.
    /// </summary>
    public Notice<List<int>> OnHeroLearnCDChanged { get; } = new();

    /// <summary>
    /// Raised when the server has answered whether the player has already hired the heroes of a tavern. Also raised if the answer is an error,
    /// because the tavern waits for this event before it opens the page for hiring heroes.
    /// </summary>
    public Notice OnRecruitStatusChanged { get; } = new();

    /// <summary>The player's friendship with each hero.</summary>
    public Dictionary<int, HeroFriendshipData> HeroFriendship { get; } = [];

    /// <summary>
    /// Recent increases of the player's friendship with heroes. Each entry is one increase for one hero. The entry is removed when a page shows the
    /// increase to the player. Some pages, such as the award page, clear the whole list when they close. Entries that the player hasn't seen are then
    /// lost.
    /// </summary>
    public List<HeroFriendshipData> GetFriendshipList { get; } = [];

    /// <summary>Number of souls that the player has of each hero. Enough souls can be exchanged for the hero.</summary>
    public Dictionary<int, GeneralSoulData> GeneralSoul { get; } = [];

    public bool ReqFriendship { get; private set; }

    public bool ReqGeneralSoul { get; private set; }

    public bool ReqLearnCD { get; private set; }

    public HeroFriendshipData? GetHeroFriendshipByClass(int heroClass) => OnHeroFriendshipChanged.Of(HeroFriendship).GetValueOrDefault(heroClass);

    public int GetGeneralSoulByClass(int heroClass) => OnGeneralSoulChanged.Of(GeneralSoul).GetValueOrDefault(heroClass)?.GeneralSoul ?? 0;

    public HeroLearnCDData? GetHeroLearnCDByClass(int heroClass) => OnHeroLearnCDChanged.Of(lessons).GetValueOrDefault(heroClass);

    public bool GetRecruitStatusById(int recruitId) => OnRecruitStatusChanged.Of(recruited).GetValueOrDefault(recruitId);

    private void OnHeroFriendshipAck(NetMessage message)
    {
        if (Util.BodyOf<HeroFriendshipAck>(message) is { } reply)
        {
            var states = new List<HeroFriendshipData>();
            foreach (var info in reply.HeroFri)
            {
                var state = new HeroFriendshipData((int)info.HeroClass, (int)info.FriendshipLv, (int)info.FriendshipExp);
                if (ReqFriendship)
                    GetFriendshipList.Add(GainOf(state));
                HeroFriendship[state.HeroClass] = state;
                states.Add(state);
            }

            OnHeroFriendshipChanged.Raise(states);
        }

        ReqFriendship = true;
    }

    /// <summary>Returns the friendship points that the player has just gained with a hero, and the new level if it has changed.</summary>
    /// <param name="state">The level and points after the gain.</param>
    private HeroFriendshipData GainOf(HeroFriendshipData state)
    {
        var former = GetHeroFriendshipByClass(state.HeroClass);
        var exp = state.Exp - (former?.Exp ?? 0);
        foreach (var passed in HeroFriendshipLevelUpTable.Instance)
        {
            if (passed.Level >= (former?.Level ?? 0) && passed.Level < state.Level)
                exp += passed.Exp;
        }

        // Level 0 means that the level hasn't changed.
        return state with { Level = former?.Level == state.Level ? 0 : state.Level, Exp = exp };
    }

    private void OnGeneralSoulAck(NetMessage message)
    {
        if (Util.BodyOf<HeroGeneralSoulAck>(message) is { } reply)
        {
            var classes = new List<int>();
            foreach (var info in reply.HeroSoul)
            {
                var heroClass = (int)info.HeroClass;
                if (heroClass != 0)
                    GeneralSoul[heroClass] = new GeneralSoulData(heroClass, (int)info.Num);
                classes.Add(heroClass);
            }

            OnGeneralSoulChanged.Raise(classes);
        }

        ReqGeneralSoul = true;
    }

    private void OnHeroLearnCDAck(NetMessage message)
    {
        if (Util.BodyOf<UserLearnVsCDAck>(message) is { } reply)
        {
            var classes = new List<int>();
            foreach (var info in reply.CdInfo)
            {
                var heroClass = (int)info.HeroClass;
                lessons[heroClass] = new HeroLearnCDData(heroClass, (int)info.UserLearnVsCD);
                classes.Add(heroClass);
            }

            OnHeroLearnCDChanged.Raise(classes);
        }

        ReqLearnCD = true;
    }

    private void OnRecruitedHeroAck(NetMessage message)
    {
        if (Util.BodyOf<RecruitedHeroAck>(message) is { } reply)
        {
            foreach (var (recruitId, isRecruited) in reply.RecruitId.Zip(reply.Recruited))
                recruited[(int)recruitId] = isRecruited;
        }

        // Raise this event after an error too. The tavern waits for the event before opening the page for hiring heroes.
        OnRecruitStatusChanged.Raise();
    }
}
