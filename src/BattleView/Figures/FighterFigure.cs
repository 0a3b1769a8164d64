using System.Numerics;
using Hufu.Battle;
using Hufu.Engine;

namespace Hufu.BattleView;

/// <summary>What is seen of one fighter: it stands where he stands and shows the moment of the clip that he is in.</summary>
internal abstract class FighterFigure(SoldierControllerBase fighter, Node parent)
{
    private const float FlashSeconds = 0.16f;

    private float struckAt = float.MinValue;

    public SoldierControllerBase Fighter => fighter;

    public Node Node { get; } = new("Fighter", parent);

    /// <summary>Where his bar and his numbers stand.</summary>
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

    /// <param name="flash">1 in the moment of a blow, 0 soon after.</param>
    protected abstract void Show(Quaternion facing, float flash);

    protected void Pose(AnimationControllerBase figure)
    {
        figure.Hold(fighter.Animation.Name, fighter.Animation.Progress);
        figure.Alpha = fighter.Alpha;
    }
}
