using Hufu.Engine;
using Hufu.Game.Core;

namespace Hufu.Pages.Wars;

/// <summary>A row in the history of wars. The time is highlighted if the event happened today.</summary>
public sealed class WarRecordRow : Component
{
    private static readonly string[] icons = ["MainWars", "MainSieges", "WorldMap_Flag"];

    public Sprite Icon;
    public Label Line;
    public Label Time;

    public static string Moment(long unixSeconds) => Wording.Moment(Util.ConvertDateTime(unixSeconds));

    public void Show(WarRecord record)
    {
        Icon.SpriteName = icons[record.iconType];
        Line.Text = record.SerializeToString();
        Time.Text = Moment(record.recordTime);
        Time.Font = record.isToday ? FontKind.Strong : FontKind.Body;
    }
}
