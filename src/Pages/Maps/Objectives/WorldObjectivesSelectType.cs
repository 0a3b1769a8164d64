/*
 * Button that also carries a tips node and an objectives type.
 */
using Hufu.Engine;
using Hufu.Game.Ui;

namespace Hufu.Pages.Maps;

public sealed class WorldObjectivesSelectType : UIButtonName
{
    public Node UITips;

    public WorldObjectivesType WorldObjectivesType { get; set; }
}
