using System.Numerics;
using Hufu.Battle;
using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.Settings;
using Hufu.Tables;

namespace Hufu.BattleView;

/// <summary>The figure of a soldier. It is drawn with pictures from a sprite sheet.</summary>
internal sealed class SoldierFigure : FighterFigure
{
    /// <summary>Resolution of the sprite sheets. A person in them is 72 pixels high, which equals 1.8 units.</summary>
    private const float PixelsPerUnit = 40;

    private const float FlashStrength = 0.5f;

    private readonly SpriteCharacter character;
    private readonly bool hasShadows = SettingManager.Instance.QualityPlanSetting != QualityPlan.PLAN_LOW;

    public SoldierFigure(SoldierControllerBase fighter, Node parent)
        : base(fighter, parent)
    {
        // Soldiers are drawn several times larger than real people. Otherwise there would be large gaps between the soldiers of a legion.
        var kind = fighter.Legion.SoldiersOfLegion;
        (var size, Height) = kind switch
        {
            SoldierType.SOLDIER_CAVALRY => (3.7f, 11.5f),
            SoldierType.SOLDIER_ELEPHANT => (3.3f, 16),
            _ => (4f, 9),
        };
        character = Node.Add(new SpriteCharacter { CharacterName = Const.GetSoldierTypeName(kind), Scale = size / PixelsPerUnit, IsPlayer = IsPlayer });
    }

    public override bool IsLoadingDone => character.isLoadingDone;

    protected override float Height { get; }

    protected override void Show(Quaternion facing, float flash)
    {
        Node.LocalRotation = facing;
        Pose(character);
        character.IsAlive = Fighter.IsAlive;
        character.Flash = flash * FlashStrength;
        character.HasShadow = hasShadows && (Fighter.IsAlive || character.Progress < 1);
    }
}
