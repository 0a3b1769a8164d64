using Hufu.Engine;
using Hufu.Game.Tutorial;

namespace Hufu.Pages.Tutorial;

/// <summary>Tells what a resource point is good for.</summary>
public sealed class PlayerResourceActionDialog : TutorialActionDialog;
