using Hufu.Engine;
using NetMsg;

namespace Hufu.Pages.Camp;

/// <summary>A banner or a guard that appears at a building from a certain level on.</summary>
public sealed class CampGrowth : Component
{
    public CampType Kind;
    public int Level;
    public Node Figure;

    public void Show() => Figure.Active = new House(Kind).Level >= Level;
}
