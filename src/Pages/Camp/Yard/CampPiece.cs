using Hufu.Engine;
using Hufu.Game.Ui;

namespace Hufu.Pages.Camp;

/// <summary>Base class for the parts of the camp page. They reach each other through the page.</summary>
public abstract class CampPiece : PagePart
{
    protected CampUI Page => field ??= Node.GetInParents<CampUI>()!;
}
