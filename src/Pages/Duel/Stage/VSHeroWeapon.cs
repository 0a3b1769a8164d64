using System.Numerics;
using Hufu.Engine;
using Hufu.Game.Core;

namespace Hufu.Pages.Duel;

/// <summary>A hero's weapon and the trail that it leaves in the air. If there is no model with the weapon's name, the hand stays empty.</summary>
internal sealed class VSHeroWeapon
{
    private const float ShaftLength = 1;
    private const float StreakSeconds = 0.13f;

    private readonly Trail WeaponEffect;

    public VSHeroWeapon(string name, Node hand)
    {
        var model = ResourceManager.getResource<Model>(Const.ResourcePath.VS + name);
        var box = model?.Mesh.Box ?? default;
        var tip = Vector3.UnitZ * box.High.Z;
        model?.Place(hand);
        HasShaft = box.Low.Z < -ShaftLength;
        WeaponEffect = new Node("Streak", hand) { LocalPosition = tip * 0.55f }.Add(new Trail
        {
            Tip = new Node("Tip", hand) { LocalPosition = tip },
            Material = Material.Paint,
            Seconds = StreakSeconds,
            Step = 0.03f,
            IsActive = false,
        });
    }

    public bool HasShaft { get; }

    public void Strike(Color color, float seconds)
    {
        WeaponEffect.Color = color;
        WeaponEffect.Restart();
        WeaponEffect.CallLater(seconds, () => WeaponEffect.IsActive = false);
    }
}
