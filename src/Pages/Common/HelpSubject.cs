using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.Ui;
using Hufu.Tables;

namespace Hufu.Pages.Common;

/// <summary>A subject of the help, with its icon and a picture.</summary>
public sealed class HelpSubject : UIButtonName
{
    /// <summary>File names of the background pictures, one for each subject of the help. The first one belongs to subject 1.</summary>
    private static readonly string[] places =
        ["road", "battle", "throne", "camp", "city_gate", "city_market", "banquet", "duel", "battle_siege", "worldmap"];

    public Image Picture;
    public Sprite Icon;

    public static string SignOf(int subject) => $"HelpSubject{subject}";

    public void Show(HelpAssistantClassData row)
    {
        InitName(Util._T(row.TabTitle));
        Icon.SpriteName = SignOf(row.Class);
        Picture.Texture = ResourceManager.getBackground(places[(row.Class - 1) % places.Length]);
    }
}
