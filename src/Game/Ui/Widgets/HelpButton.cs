using Hufu.Engine;

namespace Hufu.Game.Ui;

/// <summary>Opens a short explanation. Its text is in <see cref="Data"/>, or else in the row <see cref="Id"/> of the help table.</summary>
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
