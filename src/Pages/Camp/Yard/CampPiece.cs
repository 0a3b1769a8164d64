using Hufu.Engine;
using Hufu.Game.Ui;

namespace Hufu.Pages.Camp;

/// <summary>A piece of the camp page that works together with the others.</summary>
public abstract class CampPiece : PagePart
{
    protected CampUI Page => field ??= Node.GetInParents<CampUI>()!;
}
