using System.Numerics;
using Hufu.Engine;
using Hufu.Game.Core;

namespace Hufu.BattleView;

/// <summary>
/// Directs the camera: it flies over the field when a battle opens and when the fight begins, and changes between the views of the formation, the
/// routes and the fight. Each movement raises an event when it has ended.
/// </summary>
public sealed class CameraManager : GoSingleton<CameraManager>
{
    public const float CAMERA_FADE_TIME = 0.4f;

    private const float SwingSeconds = 1.5f;

    public Camera MainCamera;

    /// <summary>Opening flights. One of them is chosen at random.</summary>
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
    /// Raised before a cut. The screen has to turn black within the given number of seconds, and become visible again within the same time.
    /// </summary>
    public event Action<float>? Fading;

    /// <summary>Whether the camera is flying or changing its view.</summary>
    public bool IsPlaying { get; private set; }

    public BattleCameraController Steering => Node.Get<BattleCameraController>()!;

    /// <summary>Position from which the camera looks straight down, so that the field is below the map that is drawn over it.</summary>
    public Vector3 TopPositionForWorldCamera { get; set; } = new(0, 742, 0);

    /// <summary>The closest view of the fight, for when the fight needs little space.</summary>
    internal Pose NearestView => CameraClip.PoseOf(BattleBeginSequence[BattleBeginSequence.Count - 1].To);

    /// <summary>Plays an opening flight. A touch skips to its last shot.</summary>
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
        // If the opening flight is cut short, the camera returns to where that flight would have ended.
        gameView = IsPlaying ? Steering.ViewOfAll() : Pose.Of(Node);
        Swing(new Pose(TopPositionForWorldCamera, routeDirection), () => OnGameToRouteFinished?.Invoke());
    }

    public void PlayRouteToGame()
    {
        routeDirection = Node.Rotation;
        Swing(gameView, () => OnRouteToGameFinished?.Invoke());
    }

    /// <summary>Places the camera where the opening flight or the flight into the fight would end.</summary>
    public void Cut(bool toFight)
    {
        var opening = StartAnimSequences[0];
        (toFight ? Steering.ViewOfAll() : CameraClip.PoseOf(opening[opening.Count - 1].To)).Put(Node);
    }

    /// <summary>Sets the direction of the view from above. It is turned by 90 degrees if the armies face along z.</summary>
    internal void Face(Vector3 forward) => routeDirection = Turns.FromDegrees(new Vector3(90, forward == Vector3.UnitX ? 0 : 90, 0));

    protected override void _release() => Gestures.All.TouchStart -= OnTouch;

    private void OnTouch(Gesture gesture) => isSkipAsked = true;

    /// <summary>Prepares a new movement. If another one is in progress, it is stopped without raising its event.</summary>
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
                    // Like all other cuts, the cut to the last shot happens while the screen is black.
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
