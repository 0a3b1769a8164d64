using Hufu.Engine;

namespace Hufu.Pages.Heroes;

/// <summary>A button that opens a list of choices. The list closes with a choice, or with a touch anywhere else.</summary>
public sealed class DropMenu : Component
{
    public Button Opener;
    public Node Menu;
    public Button[] Choices;

    /// <summary>Is told the place of the choice.</summary>
    public Action<int>? Chosen { get; set; }

    /// <summary>Marks a choice and names it on the button.</summary>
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
