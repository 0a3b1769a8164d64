using System.Globalization;
using Hufu.Engine;
using Hufu.Game.Net;
using Hufu.Game.Ui;

namespace Hufu.Pages.Wars;

/// <summary>Base class of the forms with which developers test wars.</summary>
public abstract class ApplicationForm : Component
{
    public Node CloseButton;
    public Button SubmitButton;

    protected static void ShowError() => MenuHelper.ShowMessageBoxPage("Error");

    /// <summary>Returns the numbers typed into the fields, or null if one of them doesn't contain an integer.</summary>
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

    /// <summary>
    /// Handles the server's reply. If the request was successful, closes the form and requests the list of applications again; otherwise shows the
    /// error.
    /// </summary>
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
