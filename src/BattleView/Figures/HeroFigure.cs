/*
 * Starts loading a hero's body and head on creation, and joins them in the first Show call that
 * finds both. From then on, each Show call copies the fighter's pose and lets the strength of the
 * release animation drive size and outline. Until then, only the node moves and turns.
 */
using System.Numerics;
using Hufu.Battle;
using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Tables;

namespace Hufu.BattleView;

/// <summary>The figure of a hero. It is taller than the soldiers. While the hero uses a skill, it grows and gets a bright outline.</summary>
internal sealed class HeroFigure : FighterFigure
{
    private const string AnyModel = "HeroSword";
    private const float CastGrowth = 0.25f;
    private const float OutlineWidth = 3;
    private const float TurnsPerSecond = 12;

    private static readonly Color outlineColor = Color.Parse("FFE9A0");

    private readonly AssetBundleLoadAssetRequest<Model> model;
    private readonly AssetBundleLoadAssetRequest<Model> head;
    private readonly float size;
    private LegacyAnimation? body;

    public HeroFigure(SoldierControllerBase fighter, Node parent)
        : base(fighter, parent)
    {
        var hero = fighter.Legion.HeroData.BaseHeroData!;
        var name = hero.HeroModel;
        (size, Height) = fighter.Legion.SoldiersOfLegion == SoldierType.SOLDIER_ELEPHANT ? (3.9f, 21) : (4.5f, 16);
        model = ResourceManager.getResourceAsync<Model>(Const.ResourcePath.CHARACTER + (name.Length > 0 ? name : AnyModel));
        head = ResourceManager.getResourceAsync<Model>(ResourceManager.getHeroHeadPath(hero.PaintID));
    }

    public override bool IsLoadingDone => model.IsDone && head.IsDone;

    protected override float Height { get; }

    protected override void Show(Quaternion facing, float flash)
    {
        // Snaps to the facing until the body exists, then covers a share of the remaining turn per
        // frame: after 0.02 seconds, 12 * 0.02 = 0.24 of it. The cap of 1 prevents overshooting in
        // frames longer than 1/12 second.
        Node.LocalRotation = body == null ? facing : Quaternion.Slerp(Node.LocalRotation, facing, MathF.Min(1, TurnsPerSecond * Time.Delta));
        if (model.Asset == null || head.Asset == null)
            return;
        body ??= LegacyAnimation.Place(FigureResources.Instance.HeroModel(model.Asset, head.Asset), Node, isEnemy: !IsPlayer);
        Pose(body);
        var pulse = Fighter.ReleaseAnimation.Strength;
        // Scales from the base size, so growth doesn't add up over frames: at strength 0.4, 4.5
        // becomes 4.5 * 1.1 = 4.95.
        body.Node.LocalScale = new Vector3(size * (1 + CastGrowth * pulse));
        body.SetOutline(OutlineWidth * pulse, outlineColor);
    }
}
