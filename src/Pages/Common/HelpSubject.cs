using Hufu.Engine;
using Hufu.Game.Ui;

namespace Hufu.Pages.Common;

/// <summary>A subject of the common questions, with its sign.</summary>
public sealed class HelpSubject : UIButtonName
{
    public Sprite Icon;
}
