using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.State;
using Hufu.Tables;

namespace Hufu.Pages.Weapons;

/// <summary>One of a hero's four slots, for a weapon, an ornament, armour or a saddle.</summary>
public sealed class WeaponPlace : Component
{
    public Label Part;
    public WeaponFace Worn;
    public Node Empty;
    public Label Locked;
    public Node Selected;

    /// <summary>Whether the player's level is high enough to use the slot.</summary>
    public bool IsOpen { get; private set; }

    public string LockedText => Locked.Text;

    public void Show(WeaponPartType part, WeaponItem? piece, bool isChosen)
    {
        var row = WeaponWearTable.Instance.findByType(part);
        IsOpen = Player.PlayerLevel >= row?.Min;
        Part.Text = WeaponTexts.Part(part);
        Locked.Text = IsOpen || row == null ? "" : Util.Fill(row.UnlockDesc, row.Min);
        Worn.Node.Active = piece != null;
        Empty.Active = piece == null;
        Selected.Active = isChosen;
        if (piece != null)
            Worn.Show(piece.BaseWeaponData!, piece);
    }
}
