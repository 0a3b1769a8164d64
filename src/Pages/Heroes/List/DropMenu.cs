using Hufu.Engine;

namespace Hufu.Pages.Heroes;

/// <summary>A button that opens a list of options. The list closes when the player selects an option or clicks anywhere else.</summary>
public sealed class DropMenu : Component
{
    public Button Opener;
    public Node Menu;
    public Button[] Choices;

    /// <summary>Called with the index of the option that the player has selected.</summary>
    public Action<int>? Chosen { get; set; }

    /// <summary>Marks an option as selected, and shows its name on the button.</summary>
    public void Mark(int place)
    {
        Menu.Active = false;
        Opener.Text = Choices[place].Text;
        for (var i = 0; i < Choices.Length; i++)
            Choices[i].Selected = i == place;
    }

    protected override void OnWake()
    {
        Opener.Click.Set(() => Menu.Active = !Menu.Active);
        foreach (var (place, choice) in Choices.Index())
        {
            choice.Click.Set(() =>
            {
                Mark(place);
                Chosen?.Invoke(place);
            });
        }
    }

    protected override void OnUpdate()
    {
        if (Menu.Active && UiInput.LastTouched?.GetInParents<DropMenu>() != this)
            Menu.Active = false;
    }
}
