using System.Numerics;
using Hufu.Engine;

namespace Hufu.BattleView;

/// <summary>
/// Base class for the animations of ultimate skills. First the armies are hidden, and a separate camera shows the actors of the animation. Then an
/// effect appears on the battlefield.
/// </summary>
public abstract class SkillBase : Component
{
    private const float SoldierScale = 0.1f;
    private const float HeroScale = 5;

    public AniSequence CameraAnimationSequence;

    private Camera skillCamera;
    private Action fade;
    private GameTask? show;

    public abstract int Id { get; }

    public string Title { get; set; } = "";

    public bool IsCasting => show is { IsDone: false };

    protected BattleStage Stage { get; private set; }

    /// <summary>Parent node of all figures in the animation. It is turned in the direction in which the player's army looks.</summary>
    protected Node FirstNode { get; private set; }

    protected Vector3 Forward => Stage.Fight!.Field.ForwardDirection;

    /// <summary>Stops the animation, and switches back to the camera of the battle.</summary>
    public virtual void CancelAnimation()
    {
        show?.Stop();
        SetAnimationVisible(false);
    }

    /// <summary>Lets the skill take effect in the fight, and shows its effect on the battlefield.</summary>
    public void ApplyFinalResult()
    {
        Stage.Fight!.ApplyUltimate(Id);
        ShowAftermath();
    }

    internal void Init(BattleStage stage, Camera camera, Action fadeThroughBlack)
    {
        Stage = stage;
        skillCamera = camera;
        fade = fadeThroughBlack;
        FirstNode = new Node(nameof(FirstNode), Node) { Position = stage.Fight!.Field.SkillAnchor, Rotation = Turns.Towards(Forward) };
        MakeActors();
        FirstNode.Active = false;
        stage.Effects.Drawing += () =>
        {
            if (IsCasting)
                DrawEffects();
        };
    }

    internal void Begin(Action onSkillEnd)
    {
        SetAnimationVisible(true);
        show = StartTask(Play(onSkillEnd));
    }

    protected abstract void MakeActors();

    /// <summary>Moves the actors. Called in each frame of the animation.</summary>
    /// <param name="shot">Index of the current shot of the camera.</param>
    /// <param name="seconds">Seconds since this shot began.</param>
    protected abstract void Act(int shot, float seconds);

    protected abstract void DrawEffects();

    protected abstract void ShowAftermath();

    protected Node AddSoldier(string kind, string clip, float right, float ahead)
    {
        var node = new Node(kind, FirstNode) { LocalPosition = new Vector3(right, 0, ahead) };
        node.Add(new SpriteCharacter { CharacterName = kind, Scale = SoldierScale, IsPlayer = true, AutoPlay = true, AutoPlayAnimName = clip });
        return node;
    }

    protected Node AddHero(string body, int paintId, string clip)
    {
        var hero = LegacyAnimation.Place(FigureResources.Instance.HeroModel(body, paintId), FirstNode, isEnemy: false);
        hero.Node.LocalScale = new Vector3(HeroScale);
        hero.play(clip, isLoop: true);
        return hero.Node;
    }

    private void SetAnimationVisible(bool isVisible)
    {
        FirstNode.Active = skillCamera.Node.Active = isVisible;

        // Hide the armies while the animation plays. Otherwise they would stand among the figures of the animation.
        Stage.Armies.Node.Active = !isVisible;
        Stage.Director.MainCamera.Enabled = !isVisible;
    }

    private IEnumerator<Wait> Play(Action onSkillEnd)
    {
        for (var shot = 0; shot < CameraAnimationSequence.Count; shot++)
        {
            var clip = CameraAnimationSequence[shot];
            var isFadeDue = true;
            for (var seconds = 0f; seconds < clip.Seconds; seconds += Time.Delta)
            {
                var pose = clip.At(seconds, default);
                (pose with { Position = pose.Position + FirstNode.Position }).Put(skillCamera.Node);
                Act(shot, seconds);
                if (isFadeDue && seconds >= clip.Seconds - CameraManager.CAMERA_FADE_TIME)
                {
                    isFadeDue = false;
                    fade();
                }

                yield return Wait.Frame;
            }
        }

        CancelAnimation();
        onSkillEnd();
    }
}
