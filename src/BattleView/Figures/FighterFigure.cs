using System.Numerics;
using Hufu.Battle;
using Hufu.Engine;

namespace Hufu.BattleView;

/// <summary>Shows one fighter of the fight. The figure copies the fighter's position and animation in each frame.</summary>
internal abstract class FighterFigure(SoldierControllerBase fighter, Node parent)
{
    private const float FlashSeconds = 0.16f;

    private float struckAt = float.MinValue;

    public SoldierControllerBase Fighter => fighter;

    public Node Node { get; } = new("Fighter", parent);

    /// <summary>The point above the fighter's head, where their health bar and numbers are shown.</summary>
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

    /// <summary>Updates the figure for the current frame.</summary>
    /// <param name="flash">How brightly the figure flashes because it was hit: 1 at first, then quickly decreasing to 0.</param>
    protected abstract void Show(Quaternion facing, float flash);

    protected void Pose(AnimationControllerBase figure)
    {
        figure.Hold(fighter.Animation.Name, fighter.Animation.Progress);
        figure.Alpha = fighter.Alpha;
    }
}
