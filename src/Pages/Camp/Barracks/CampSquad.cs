/*
 * Animates the squad of recruits as a small state machine. Each activity goes through Begin, which
 * ends the previous one and resets the figures, and then adds its own movement, sound or timer.
 * MarchIn leads to Drill and MarchOff to Dismiss by themselves after MarchSeconds; the other
 * changes come from CampDrill, which reads State to avoid restarting an activity that is under
 * way.
 */
using System.Numerics;
using Hufu.Engine;

namespace Hufu.Pages.Camp;

/// <summary>The recruits on the drill ground: they march in, drill, stand and march off. Their formation is set in the layout.</summary>
public sealed class CampSquad : Component
{
    private const float MarchSeconds = 6;
    private const float AppearSeconds = 3;
    private const string Walking = "infantryleftwalk";

    public Node BarrackSoldiersNode;
    public SpriteAnimation[] BarrackSoldiersAnims;
    public Node DustEffect;
    public Node Entrance;
    public Node Exit;

    /// <summary>
    /// The figures' places in the layout, read once in OnWake before any march moves them. Begin
    /// and both marches take positions from here, not from the figures, which may be halfway along
    /// a path.
    /// </summary>
    private Vector3[] formation = [];
    private GameTask? sound;

    public enum Doing
    {
        /// <summary>
        /// As the zero value, this is the state a new squad starts in, so Dismiss does nothing
        /// until another activity has begun.
        /// </summary>
        Absent,
        MarchingIn,
        Drilling,
        Standing,
        MarchingOff,
    }

    public Doing State { get; private set; }

    /// <summary>Whether the drill sounds are playing.</summary>
    public bool IsLoud => sound is { IsDone: false };

    public void MarchIn()
    {
        Begin(Doing.MarchingIn, Walking, 16);
        Audio.Play(CampSounds.MarchIn);
        for (var i = 0; i < formation.Length; i++)
            Move(i, Entrance.LocalPosition, formation[i], alpha: 1, AppearSeconds);
        CallLater(MarchSeconds, Drill);
    }

    public void Drill()
    {
        Begin(Doing.Drilling, "infantrytraining", 12);
        // The sound loop is a task and is started only while the component is running. OnEnable
        // calls Drill again for a squad that is drilling, which starts the loop then.
        if (IsRunning)
            sound = StartTask(IEplayBarrackLoopSound());
    }

    public void Stand()
    {
        // CampDrill calls this on every update without checking State; without this test, the
        // animation would start over each time.
        if (State != Doing.Standing)
            Begin(Doing.Standing, "infantryidle", 9);
    }

    public void MarchOff()
    {
        Begin(Doing.MarchingOff, Walking, 16);
        Audio.Play(CampSounds.MarchOff);
        for (var i = 0; i < formation.Length; i++)
            Move(i, formation[i], formation[i] + Exit.LocalPosition, alpha: 0, MarchSeconds);
        CallLater(MarchSeconds, Dismiss);
    }

    public void Dismiss()
    {
        if (State != Doing.Absent)
            Begin(Doing.Absent, Walking, 0);
    }

    protected override void OnWake() => formation = Array.ConvertAll(BarrackSoldiersAnims, static figure => figure.Node.LocalPosition);

    protected override void OnEnable()
    {
        if (State == Doing.Drilling)
            Drill();
    }

    private static IEnumerator<Wait> IEplayBarrackLoopSound()
    {
        while (true)
        {
            yield return Wait.Seconds(1);
            Audio.PlayAndForget(CampSounds.Drill);
        }
    }

    /// <summary>Stops the current activity, puts the recruits in formation and starts the next activity.</summary>
    private void Begin(Doing next, string clip, float framesPerSecond)
    {
        State = next;
        // Ends the sound loop. The delayed calls have to go as well: otherwise, a Drill left over
        // from MarchIn could start while the squad is already marching off.
        StopTasks();
        CancelLater(Drill);
        CancelLater(Dismiss);
        BarrackSoldiersNode.Active = next != Doing.Absent;
        DustEffect.Active = next is Doing.MarchingIn or Doing.Drilling;
        foreach (var (figure, place) in BarrackSoldiersAnims.Zip(formation))
        {
            // A tween that is still running would go on moving or fading the figure, so both are
            // turned off before its place and alpha are reset.
            figure.Node.Get<PositionTween>()?.Enabled = false;
            figure.Node.Get<AlphaTween>()?.Enabled = false;
            figure.Node.LocalPosition = place;
            figure.Node.Get<Sprite>()!.Alpha = 1;
            figure.Play(clip, framesPerSecond);
        }
    }

    private void Move(int place, Vector3 from, Vector3 to, float alpha, float fadeSeconds)
    {
        var figure = BarrackSoldiersAnims[place].Node;
        figure.LocalPosition = from;
        // The fade starts at the opposite of its target: marching in goes from 0 to 1, marching
        // off from 1 to 0.
        figure.Get<Sprite>()!.Alpha = 1 - alpha;
        PositionTween.Begin(figure, MarchSeconds, to);
        AlphaTween.Begin(figure, fadeSeconds, alpha);
    }
}
