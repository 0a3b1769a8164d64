using Hufu.Engine;
using Hufu.Game.Ui;

namespace Hufu.Pages.Maps;

/// <summary>A tab above the objectives, with its red point.</summary>
public sealed class WorldObjectivesSelectType : UIButtonName
{
    public Node UITips;

    public WorldObjectivesType WorldObjectivesType { get; set; }
}
