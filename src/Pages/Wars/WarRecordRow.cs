using Hufu.Engine;
using Hufu.Game.Core;

namespace Hufu.Pages.Wars;

/// <summary>A line of the chronicle of wars.</summary>
public sealed class WarRecordRow : Component
{
    private static readonly string[] icons = ["MainWars", "MainSieges", "WorldMap_Flag"];

    public Sprite Icon;
    public Label Line;
    public Label Time;

    public static string Moment(int unixSeconds) => Wording.Moment(Util.ConvertDateTime(unixSeconds));

    public void Show(WarRecord record)
    {
        Icon.SpriteName = icons[record.iconType];
        Line.Text = record.SerializeToString();
        var moment = Util.ConvertDateTime(record.recordTime);
        Time.Text = record.isToday ? Util.Fill("LOC_WAR_TODAY", Wording.Hour(moment)) : Moment(record.recordTime);
    }
}
