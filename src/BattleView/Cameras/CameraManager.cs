using System.Numerics;
using Hufu.Engine;
using Hufu.Game.Core;

namespace Hufu.BattleView;

/// <summary>
/// The director: flies the camera over the field when a battle opens and when the fight begins, and swings it between the views of
/// formation, routes and fight. Each move tells when it has ended.
/// </summary>
public sealed class CameraManager : GoSingleton<CameraManager>
{
    public const float CAMERA_FADE_TIME = 0.4f;

    private const float SwingSeconds = 1.5f;

    public Camera MainCamera;

    /// <summary>One of them opens the battle.</summary>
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

    /// <summary>A cut is coming: the screen shall turn black within so many seconds, and clear again within as many.</summary>
    public event Action<float>? Fading;

    /// <summary>A flight or a swing is under way.</summary>
    public bool IsPlaying { get; private set; }

    public BattleCameraController Steering => Node.Get<BattleCameraController>()!;

    /// <summary>Where the camera looks straight down from, so that the field lies under its map.</summary>
    public Vector3 TopPositionForWorldCamera { get; set; } = new(0, 742, 0);

    /// <summary>How the fight is seen when it needs little room.</summary>
    internal Pose NearestView => CameraClip.PoseOf(BattleBeginSequence[BattleBeginSequence.Count - 1].To);

    /// <summary>A touch cuts it short to its last shot.</summary>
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

    /// <summary>Puts the camera where the opening flight would have left it, or the flight into the fight.</summary>
    public void Cut(bool toFight)
    {
        var opening = StartAnimSequences[0];
        (toFight ? Steering.ViewOfAll() : CameraClip.PoseOf(opening[opening.Count - 1].To)).Put(Node);
    }

    /// <summary>A field whose armies face along z lies across its map.</summary>
    internal void Face(Vector3 forward) => routeDirection = Turns.FromDegrees(new Vector3(90, forward == Vector3.UnitX ? 0 : 90, 0));

    protected override void _release() => Gestures.All.TouchStart -= OnTouch;

    private void OnTouch(Gesture gesture) => isSkipAsked = true;

    /// <summary>A move that is still under way gives way to the next and tells nobody.</summary>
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
                    // The cut to the last shot comes when the screen is black, as every other does.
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
