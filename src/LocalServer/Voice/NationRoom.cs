/*
 * Keeps the state of one country's voice room: who is in it, who may speak and whose microphone is
 * open. RoomAnswers checks the requests and then calls the methods here, which change the state
 * without checking permissions. Push compares the room with an earlier state and tells the
 * country's present players what is different. The leader isn't stored but found anew on each
 * read.
 */
using System.Globalization;
using Hufu.LocalServer.Account;
using Hufu.LocalServer.Social;
using NetMsg;

namespace Hufu.LocalServer.Voice;

/// <summary>
/// The voice room of a country. The country's leader chooses who may speak there, and can appoint a manager who may choose speakers too. The leader
/// is the highest-ranking player who is online. This can also be a computer player, because computer players always count as online.
/// </summary>
internal sealed class NationRoom : RealmPart, IPushed<NationRoom>
{
    /// <summary>Players who have entered the room. Those who are offline now are ignored.</summary>
    private readonly HashSet<Player> members = [];
    /// <summary>
    /// Appointed speakers in order of appointment. The leader may speak without being listed.
    /// </summary>
    private readonly List<Player> anchors = [];
    private readonly HashSet<Player> openMicrophones = [];

    public Player? Manager { get; private set; }

    public bool HasAnchors => anchors.Count > 0;

    public IEnumerable<Player> Members => members.Where(static member => member.IsPresent);

    /// <summary>
    /// Ties in rank are decided by total contribution, then by the lower id: the complement
    /// reverses the order, so id 5 beats id 9. Null if nobody of the country is around.
    /// </summary>
    public Player? Leader => Realm.Rulers.Around.Where(IsOfForce).MaxBy(static ruler => (ruler.Peek<RulerRecord>().Data.Rank, ruler.Peek<RulerRecord>().Data.ContributionTotal, ~ruler.Id));

    private IEnumerable<Player> Force => Realm.Rulers.Present.Where(IsOfForce);

    public static NationRoom Of(Player player) => player.Realm.Get<NationRoom>(player.Record.Force);

    /// <summary>
    /// Being the manager doesn't by itself allow a player to speak.
    /// </summary>
    public bool Speaks(Player player) => player == Leader || anchors.Contains(player);

    public void Enter(Player player) => members.Add(player);

    /// <summary>
    /// Closes the microphone but keeps any role, so a speaker who comes back may talk again.
    /// </summary>
    public void Leave(Player player)
    {
        members.Remove(player);
        openMicrophones.Remove(player);
    }

    /// <summary>
    /// For the manager, before is ignored and a null next leaves the post empty. For speakers,
    /// before A and next C turn the list A, B into B, C; a player already listed isn't added twice.
    /// </summary>
    public void Appoint(bool isManager, Player? before, Player? next)
    {
        if (isManager)
        {
            Manager = next;
            return;
        }

        if (before != null)
        {
            anchors.Remove(before);
            openMicrophones.Remove(before);
        }

        if (next != null && !anchors.Contains(next))
            anchors.Add(next);
    }

    public void Switch(Player speaker, bool isOpen)
    {
        if (isOpen)
            openMicrophones.Add(speaker);
        else
            openMicrophones.Remove(speaker);
    }

    public UserBriefInfo Show(Player player) => new() { Info = SocialAnswers.Introduce(player), OpenMic = openMicrophones.Contains(player) };

    public SCNationalAnchorListNtf ShowAnchors() => new()
    {
        SuperManager = Leader is { } leader ? Show(leader) : new UserBriefInfo(),
        Manager = Manager is { } manager ? Show(manager) : null,
        AnchorList = { anchors.Select(Show) },
    };

    public void Push(NationRoom before)
    {
        // The full list already contains the microphone states of the leader, the manager and the
        // speakers, so no single states are sent after it.
        if (Manager != before.Manager || !anchors.SequenceEqual(before.anchors))
        {
            var list = ShowAnchors();
            foreach (var ruler in Force)
                ruler.Push(MessageId.SCNationalAnchorListNtf, list);
            return;
        }

        // Selects the microphones that differ between both states. If A and B were open and now B
        // and C are, one message reports C as open and another reports A as closed.
        foreach (var speaker in openMicrophones.Except(before.openMicrophones).Union(before.openMicrophones.Except(openMicrophones)))
        {
            var state = new SCNationalAnchorMicStateNtf
            {
                UserId = speaker.Id,
                MicOpen = openMicrophones.Contains(speaker),
                ForceId = speaker.Peek<RulerRecord>().Data.Force,
            };
            foreach (var ruler in Force)
                ruler.Push(MessageId.SCNationalAnchorMicStateNtf, state);
        }
    }

    /// <summary>
    /// The room's key is the number of its country as text, the same number that Of uses to find
    /// the room.
    /// </summary>
    private bool IsOfForce(Player ruler) => ruler.Peek<RulerRecord>().Data.Force == uint.Parse(Key, CultureInfo.InvariantCulture);
}
