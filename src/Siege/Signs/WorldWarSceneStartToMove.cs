namespace Hufu.SiegeField;

/// <summary>The portrait of a force's leader, shown at the end of the route while the player draws it.</summary>
public sealed class WorldWarSceneStartToMove : Component
{
    public Image Render;

    public Vector3 Anchor { get; private set; }

    internal void Show(WorldWarSceneBlock block, LocalHeroData? leader)
    {
        Render.Texture = ResourceManager.getHeroIconByPaintId(leader?.BaseHeroData.PaintID ?? 0);
        Node.Active = true;
        MoveTo(block);
    }

    internal void MoveTo(WorldWarSceneBlock block) => Anchor = block.Position;

    internal void Hide() => Node.Active = false;
}
