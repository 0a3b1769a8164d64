using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.Ui;
using Hufu.Tables;

namespace Hufu.Pages.Common;

/// <summary>One answer of the help page, with buttons for linked answers. Its height depends on the length of the text.</summary>
public sealed class HelpFQChildTemplete : Component
{
    private const float Margin = 18;
    private const float LinkHeight = 70;

    public Sprite Background;

    /// <summary>Icon of the subject that the help text is about.</summary>
    public Sprite Icon;

    public Label TitleNameLabel;
    public Label ImportLabel1;
    public Grid ChildPositionGrid;
    public UIButtonName ChildPosiTemplete;

    private readonly List<UIButtonName> links = [];

    public HelpAssistantData? Row { get; private set; }

    public void Show(HelpAssistantData row, Action<HelpAssistantData> follow)
    {
        Row = row;
        Icon.SpriteName = HelpSubject.SignOf(row.Class);
        TitleNameLabel.Text = Util._T(row.Title);
        ImportLabel1.Text = Util._T(row.Paragraph);
        var others = HelpAssistantTable.Instance.filter(other => row.LinkID.Contains(other.ID));
        links.ShowCopies(others, ChildPosiTemplete, ChildPositionGrid, static (link, other) => link.InitName(Util._T(other.Title)));
        UIButtonName.LetChoose(links, link => follow(others[link]));

        var end = ImportLabel1.Node.LocalPosition.Y - ImportLabel1.PrintedHeight - Margin;
        ChildPositionGrid.Node.LocalPosition = ChildPositionGrid.Node.LocalPosition with { Y = end - LinkHeight / 2 };
        Background.Height = (int)(Margin - end + (others.Count > 0 ? LinkHeight : 0));
    }
}
