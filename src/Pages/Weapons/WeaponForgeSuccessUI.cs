/*
 * Presents the weapon whose id WeaponForgeMainUI passes as a boxed long in InitialData. _prepare_
 * fills the picture and one row per effect, and Leave tells the lessons that the page is closing
 * before it closes.
 */
using Hufu.Engine;
using Hufu.Game.Ui;

namespace Hufu.Pages.Weapons;

/// <summary>Shows the weapon that has just been forged.</summary>
public sealed class WeaponForgeSuccessUI : PopupPage
{
    public Node ColliderObject;
    public WeaponFace Face;

    /// <summary>Texts for the weapon's two main effects, followed by those for its random properties.</summary>
    public WeaponEffText[] Effects;

    public Grid Rows;
    public Button OkButton;

    protected override void _init_() => LeaveBy(ColliderObject, OkButton.Node);

    protected override void _prepare_()
    {
        // Without the weapon or its table row, the components are left as they are.
        if (Player.WeaponData.GetWeaponByUid((long)InitialData!) is not { BaseWeaponData: { } kind } piece)
            return;
        Face.Show(kind, piece);
        // OfType drops missing effects, so later ones move up and leave no empty row. Two main
        // effects and three random properties fill rows 0 to 4.
        var effects = new[] { piece.FEffect, piece.SEffect }.Concat(piece.Effects.Select(static property => property.Eff)).OfType<Shareproto.CommonEffect>().ToArray();
        for (var i = 0; i < Effects.Length; i++)
        {
            Effects[i].Node.Active = i < effects.Length;
            if (i < effects.Length)
                Effects[i].Show(effects[i]);
        }

        // Comes after the loop, since the layout depends on which rows are active.
        Rows.Reposition();
    }

    protected override void _showEnd()
    {
        this.ShowGuide(Guide.EVENT_WEAPON_FORGE_SUCCESS_OK_BTN_DATA, OkButton);
        this.TellGuide(Guide.EVENT_WEAPON_FORGE_MAIN_STATE_GO_BTN_EVENT);
    }

    protected override void Leave()
    {
        this.TellGuide(Guide.EVENT_WEAPON_FORGE_SUCCESS_OK_BTN_EVENT);
        base.Leave();
    }
}
