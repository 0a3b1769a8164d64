using System.Numerics;
using Hufu.Engine;
using Hufu.Game.Core;

namespace Hufu.BattleView;

/// <summary>Moves the camera of a battle, for example in the opening flight. Raises an event at the end of each movement.</summary>
public sealed class CameraManager : GoSingleton<CameraManager>
{
    public const float CAMERA_FADE_TIME = 0.4f;

    private const float SwingSeconds = 1.5f;

    public Camera MainCamera;

    /// <summary>The possible camera movements at the start of a battle. One of them is chosen at random.</summary>
    public AniSequence[] StartAnimSequences;

    public AniSequence BattleBeginSequence;
    public AniSequence BattleFastBeginSequence;

    private Pose formationView;
    private Pose gameView;
    private Quaternion routeDirection = Turns.FromDegrees(new Vector3(90, 0, 0));
    private GameTask? flight;
    private Tween? swing;
    private bool isSkipAsked;

    public event Action? OnStartCinemaFinished;

    public event Action? OnFormationToRouteFinished;

    public event Action? OnRouteToFormationFinished;

    public event Action? OnBattleBeginFinished;

    public event Action? OnGameToRouteFinished;

    public event Action? OnRouteToGameFinished;

    /// <summary>
    /// Raised before the camera jumps to another place. The handler must fade the screen to black within the given number of seconds, and then back
    /// within the same time.
    /// </summary>
    public event Action<float>? Fading;

    /// <summary>Whether the camera is being moved by this class.</summary>
    public bool IsPlaying { get; private set; }

    public BattleCameraController Steering => Node.Get<BattleCameraController>()!;

    /// <summary>
    /// Position of the camera when the player begins to draw routes for the legions. It is high above the battlefield, and the camera looks straight
    /// down.
    /// </summary>
    public Vector3 TopPositionForWorldCamera { get; set; } = new(0, 742, 0);

    /// <summary>
    /// Direction and minimum height of the camera when a fight begins. If some heroes aren't visible from this height, the camera starts higher up.
    /// </summary>
    internal Pose NearestView => CameraClip.PoseOf(BattleBeginSequence[BattleBeginSequence.Count - 1].To);

    /// <summary>
    /// Plays one of the camera flights with which a battle opens. If the player touches the screen, the camera skips to the last shot of the flight.
    /// </summary>
    public void PlayStartCinema() =>
        Fly(StartAnimSequences[Chance.Any.Next(StartAnimSequences.Length)], isOpening: true, () => OnStartCinemaFinished?.Invoke());

    public void PlayBattleBegin(bool fastBegin) =>
        Fly(fastBegin && BattleFastBeginSequence.Count > 0 ? BattleFastBeginSequence : BattleBeginSequence, isOpening: false, () => OnBattleBeginFinished?.Invoke());

    public void PlayFormationToRoute()
    {
        formationView = Pose.Of(Node);
        Swing(new Pose(TopPositionForWorldCamera, routeDirection), () => OnFormationToRouteFinished?.Invoke());
    }

    public void PlayRouteToFormation()
    {
        routeDirection = Node.Rotation;
        Swing(formationView, () => OnRouteToFormationFinished?.Invoke());
    }

    public void PlayGameToRoute()
    {
        // Store the current view, so that the camera can return to it after the player has drawn routes. If the camera is still moving, store the
        // view that shows all heroes instead.
        gameView = IsPlaying ? Steering.ViewOfAll() : Pose.Of(Node);
        Swing(new Pose(TopPositionForWorldCamera, routeDirection), () => OnGameToRouteFinished?.Invoke());
    }

    public void PlayRouteToGame()
    {
        routeDirection = Node.Rotation;
        Swing(gameView, () => OnRouteToGameFinished?.Invoke());
    }

    /// <summary>Moves the camera to a view immediately, without a flight.</summary>
    /// <param name="toFight">True for the view at the beginning of the fight. False for the earlier view, in which the player arranges the
    /// legions.</param>
    public void Cut(bool toFight)
    {
        var opening = StartAnimSequences[0];
        (toFight ? Steering.ViewOfAll() : CameraClip.PoseOf(opening[opening.Count - 1].To)).Put(Node);
    }

    /// <summary>
    /// Sets how the camera is turned when the player draws routes. In this view from above, the player's army faces right on the screen.
    /// </summary>
    /// <param name="forward">The direction in which the player's army faces on the battlefield.</param>
    internal void Face(Vector3 forward) => routeDirection = Turns.FromDegrees(new Vector3(90, forward == Vector3.UnitX ? 0 : 90, 0));

    protected override void _release() => Gestures.All.TouchStart -= OnTouch;

    private void OnTouch(Gesture gesture) => isSkipAsked = true;

    /// <summary>Stops the current movement, if there is one, and prepares the next. The event of the stopped movement isn't raised.</summary>
    private void Begin()
    {
        flight?.Stop();
        swing?.Stop();
        Gestures.All.TouchStart -= OnTouch;
        IsPlaying = true;
        isSkipAsked = false;
    }

    private void End(Action finished)
    {
        Gestures.All.TouchStart -= OnTouch;
        IsPlaying = false;
        finished();
    }

    private void Swing(Pose to, Action finished)
    {
        Begin();
        swing = to.Draw(Node, SwingSeconds, Easing.InOutCubic).Then(() => End(finished));
    }

    private void Fly(AniSequence sequence, bool isOpening, Action finished)
    {
        Begin();
        if (isOpening)
            Gestures.All.TouchStart += OnTouch;
        flight = StartTask(Play(sequence, isOpening, finished));
    }

    private IEnumerator<Wait> Play(AniSequence sequence, bool isOpening, Action finished)
    {
        var last = sequence.Count - 1;
        for (var index = 0; index <= last; index++)
        {
            var clip = sequence[index];
            var start = Pose.Of(Node);
            Pose? end = isOpening || index < last ? null : Steering.ViewOfAll();
            var isFadeDue = index < last && (isOpening || index > 0);
            for (var seconds = 0f; seconds < clip.Seconds; seconds += Time.Delta)
            {
                clip.At(seconds, start, end).Put(Node);
                if (isSkipAsked && index < last)
                {
                    // The player has asked to skip the flight. Fade to black, and continue with the last shot.
                    index = last - 1;
                    Fading?.Invoke(CAMERA_FADE_TIME);
                    yield return Wait.Seconds(CAMERA_FADE_TIME);
                    break;
                }

                if (isFadeDue && seconds >= clip.Seconds - CAMERA_FADE_TIME)
                {
                    isFadeDue = false;
                    Fading?.Invoke(CAMERA_FADE_TIME);
                }

                yield return Wait.Frame;
            }

            clip.At(clip.Seconds, start, end).Put(Node);
        }

        End(finished);
    }
}
