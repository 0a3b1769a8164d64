using System.Numerics;
using Hufu.Battle;
using Hufu.Engine;

namespace Hufu.BattleView;

/// <summary>The visible figure of a fighter. It follows the fighter's position and shows the same moment of the same clip.</summary>
internal abstract class FighterFigure(SoldierControllerBase fighter, Node parent)
{
    private const float FlashSeconds = 0.16f;

    private float struckAt = float.MinValue;

    public SoldierControllerBase Fighter => fighter;

    public Node Node { get; } = new("Fighter", parent);

    /// <summary>The point where the fighter's bar and numbers are shown.</summary>
    public Vector3 HeadPoint => Node.LocalPosition + Vector3.UnitY * Height;

    public abstract bool IsLoadingDone { get; }

    protected bool IsPlayer => fighter.Legion.IsOwn;

    protected abstract float Height { get; }

    public void Flash(float now) => struckAt = now;

    public void Follow(float blend, float now)
    {
        Node.Active = fighter.IsVisible;
        Node.LocalPosition = Vector3.Lerp(fighter.PreviousPosition, fighter.Position, blend);
        if (fighter.IsVisible)
            Show(Quaternion.CreateFromAxisAngle(Vector3.UnitY, MathF.Atan2(fighter.Forward.X, fighter.Forward.Z)), Math.Clamp(1 - (now - struckAt) / FlashSeconds, 0, 1));
    }

    /// <param name="flash">1 at the moment of a hit, then quickly falling to 0.</param>
    protected abstract void Show(Quaternion facing, float flash);

    protected void Pose(AnimationControllerBase figure)
    {
        figure.Hold(fighter.Animation.Name, fighter.Animation.Progress);
        figure.Alpha = fighter.Alpha;
    }
}
