namespace Hufu.SiegeField;

/// <summary>Marks the end of the route that the player draws for a force. Shows the portrait of the force's leader.</summary>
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
