using Hufu.Game.Core;
using Hufu.Game.Net;
using Shareproto;

namespace Hufu.Game.State;

/// <summary>Challenges: heroes who wait beside a road and have a task for the player.</summary>
public sealed class LocalHeroChallengeData
{
    /// <summary>Raised when challenges were added or changed. Handlers receive their ids.</summary>
    public Notice<List<ulong>> OnHeroChallengeUpdate { get; } = new();

    /// <summary>Raised when challenges have ended. Handlers receive their ids.</summary>
    public Notice<List<ulong>> OnHeroChallengeDel { get; } = new();

    /// <summary>
    /// Whether a dialog opens when the player's figure is beside a hero who has a challenge. The value is false after login and after some battles,
    /// because the figure may still be standing beside such a hero. The dialog then doesn't open as soon as the world appears. If the player can
    /// collect an award from the hero, the dialog opens even if the value is false.
    /// </summary>
    public bool IsFirstReachHeroChallenge { get; set; }

    public Dictionary<ulong, EventData> HeroChallengeEvents { get; } = [];

    internal void Listen()
    {
        Pushes.Take(MessageId.SCGetHeroChallenge, OnHeroChallengeNotify);
        NamedEvents.Add(Const.UIEvents.EVENT_HERO_CHALLENGE_PLAYER_ENTER_BATTLE, OnPlayerEnterGame);
    }

    internal void Release() =>
        NamedEvents.Remove(Const.UIEvents.EVENT_HERO_CHALLENGE_PLAYER_ENTER_BATTLE, OnPlayerEnterGame);

    /// <summary>Replaces all challenges by those from the server. Called when the world map loads.</summary>
    public void InitEventData(IEnumerable<HeroChallenge> challenges)
    {
        HeroChallengeEvents.Clear();
        UpdateEvents(challenges);
    }

    private void UpdateEvents(IEnumerable<HeroChallenge> challenges)
    {
        foreach (var challenge in challenges)
            HeroChallengeEvents[challenge.Challengeid] = new EventData(challenge);
    }

    private void OnPlayerEnterGame(EventArgs args) => IsFirstReachHeroChallenge = false;

    private void OnHeroChallengeNotify(NetMessage message)
    {
        if (Util.BodyOf<UpHeroChallenge>(message) is not { } update)
            return;
        if (update.Upchallenge.Count > 0)
        {
            UpdateEvents(update.Upchallenge);
            OnHeroChallengeUpdate.Raise([.. update.Upchallenge.Select(static challenge => challenge.Challengeid)]);
        }

        if (update.Delchallenge.Count > 0)
        {
            var over = update.Delchallenge.Select(static challenge => challenge.Challengeid).ToList();
            over.ForEach(id => HeroChallengeEvents.Remove(id));
            OnHeroChallengeDel.Raise(over);
        }
    }

    /// <summary>A hero who waits beside a road, and the hero's task for the player.</summary>
    public sealed class EventData
    {
        public EventData()
        {
        }

        public EventData(HeroChallenge challenge)
        {
            Id = challenge.Challengeid;
            HeroClass = (int)challenge.Heroclass;
            Level = (int)challenge.Level;
            Type = (int)challenge.Type;
            OverTime = challenge.Overtime;
            BattleId = challenge.Battleid;
            QaId = (int)challenge.Qaid;
            Path = (int)challenge.Path;
            Percent = challenge.Percent;
            Lock = challenge.Lock;
            UseProp = challenge.Useprop;
            Result = (int)challenge.Result;
            Choice = (int)challenge.Choice;
        }

        public ulong Id { get; set; }

        public int HeroClass { get; set; }

        public int Level { get; set; }

        public int Type { get; set; }

        /// <summary>Unix time at which the hero leaves.</summary>
        public long OverTime { get; set; }

        public ulong BattleId { get; set; }

        /// <summary>Id of the question that the hero asks.</summary>
        public int QaId { get; set; }

        public int Path { get; set; }

        public float Percent { get; set; }

        public bool Lock { get; set; }

        public bool UseProp { get; set; }

        public int Result { get; set; }

        public int Choice { get; set; }
    }
}
