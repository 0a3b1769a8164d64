using System.Globalization;
using Hufu.Engine;
using Hufu.Game.Net;
using Hufu.Game.Ui;

namespace Hufu.Pages.Wars;

/// <summary>What the forms of the developers' page of wars have in common.</summary>
public abstract class ApplicationForm : Component
{
    public Node CloseButton;
    public Button SubmitButton;

    protected static void ShowError() => MenuHelper.ShowMessageBoxPage("Error");

    /// <summary>Null when one of them holds no whole number.</summary>
    protected static int[]? Numbers(params InputField[] fields)
    {
        var numbers = new int[fields.Length];
        return fields.Index().All(entry => int.TryParse(entry.Item.Value, CultureInfo.InvariantCulture, out numbers[entry.Index])) ? numbers : null;
    }

    protected override void OnWake()
    {
        Events.Of(CloseButton).Click.Set(() => Node.Active = false);
        SubmitButton.Click.Set(Submit);
    }

    protected abstract void Submit();

    /// <summary>What the server has accepted changes the list.</summary>
    protected void Conclude(uint result)
    {
        if (result != 0)
        {
            ShowError();
            return;
        }

        Node.Active = false;
        NetHelper.reqWorldWarApplication();
    }
}
