using Hufu.Engine;

namespace Hufu.Game.Ui;

/// <summary>Opens a short explanation: a row of the help table, or a text set by the page.</summary>
public sealed class HelpButton : Component
{
    public int Id { get; set; }

    public MenuHelper.HelpMenuDataWrapper? Data { get; set; }

    protected override void OnWake() => Events.Of(Node).Click.Set(() =>
    {
        if (Data != null)
            HelpSystem.Open(Data);
        else
            HelpSystem.Open(Id);
    });
}
