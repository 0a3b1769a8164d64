using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.Ui;
using Hufu.Tables;

namespace Hufu.Pages.Common;

/// <summary>Explains a topic. Opened with the id of a row in the help table, or with a title and a text.</summary>
public sealed class HelpPopupsUI : PopupPage
{
    public Node ColliderBackground;
    public Button CloseButton;
    public Label Title;
    public Label Text;
    public ScrollView TextView;

    protected override void _init_() => LeaveBy(ColliderBackground, CloseButton.Node);

    protected override void _prepare_()
    {
        (Title.Text, Text.Text) = InitialData switch
        {
            MenuHelper.HelpMenuDataWrapper given => (given.Tittle, given.Desc),
            int id when HelpHelpTable.Instance.find(row => row.ID == id) is { } row => (Util._T(row.Title), Util._T(row.Dsec)),
            _ => (Util._T("LOC_UI_HELP_TITLE"), Util._T("LOC_UI_HELP_NOTHING")),
        };
        TextView.ResetToStart();
    }
}
