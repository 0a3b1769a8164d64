using Hufu.Engine;
using Hufu.Game.Ui;

namespace Hufu.Pages.Camp;

/// <summary>Base class for the parts of the camp page. Through <see cref="Page"/>, each part has access to the others.</summary>
public abstract class CampPiece : PagePart
{
    protected CampUI Page => field ??= Node.GetInParents<CampUI>()!;
}
