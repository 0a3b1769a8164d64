using System.Numerics;
using Hufu.BattleView;
using Hufu.Engine;

namespace Hufu.Pages.Debug;

/// <summary>A figure that is controlled by keys: it runs while W is pressed, and Q makes it strike once.</summary>
[Harness("figure", "a figure that W and Q move")]
public sealed class TestCharacterController : Component
{
    private const string Idle = "idle1";
    private const string Run = "run1";
    private const string Strike = "attack1";
    private const float RunningSpeed = 3;
    private const int GuanYu = 2;

    private LegacyAnimation figure;
    private float speed;
    private bool isAttacking;

    protected override void OnStart()
    {
        figure = LegacyAnimation.Place(FigureResources.Instance.HeroModel("HeroGlaive", GuanYu), Node, isEnemy: false);
        HarnessStage.AddCamera(new Vector3(2, 3, 7), new Vector3(0, 1.4f, 0));
        UiInput.Key += OnKey;
    }

    protected override void OnDestroy() => UiInput.Key -= OnKey;

    /// <summary>
    /// Plays the figure's animation: the strike if one has begun, otherwise running or standing. A strike is always played to its end.
    /// </summary>
    protected override void OnUpdate()
    {
        var pace = speed > 0 ? Run : Idle;
        var clip = isAttacking ? Strike : pace;
        if (figure.isPlaying(clip))
            return;
        if (figure.AnimName == Strike && isAttacking)
        {
            isAttacking = false;
            clip = pace;
        }

        figure.play(clip, isLoop: !isAttacking);
    }

    private void OnKey(KeyEvent key)
    {
        if (key.Key == "W")
            speed = key.IsDown ? RunningSpeed : 0;
        else if (key is { Key: "Q", IsDown: true })
            isAttacking = true;
    }
}
