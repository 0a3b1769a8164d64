namespace Hufu.SiegeField;

/// <summary>An arrow from one block to the next. It is pale while the player plans the route, and green when the order has been given.</summary>
internal sealed class WorldWarSceneArrow
{
    private const float Lift = 0.5f;

    private readonly Node node;
    private readonly Node arrowPath;
    private readonly Node arrowMove;

    public WorldWarSceneArrow(Node parent)
    {
        node = new Node(nameof(WorldWarSceneArrow), parent) { Active = false };
        arrowPath = Templates.Mark("WorldWarSceneArrow", node);
        arrowMove = Templates.Mark("WorldWarSceneArrowMove", node);
        ShowAs(isWalked: true);
    }

    public void Point(WorldWarSceneBlock from, WorldWarSceneBlock to)
    {
        if (from == to)
            Hide();
        else
            node.ShowBetween(from, to, Lift);
    }

    public void ShowAs(bool isWalked)
    {
        arrowPath.Active = !isWalked;
        arrowMove.Active = isWalked;
    }

    public void Hide() => node.Active = false;
}
