using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.Ui;
using Hufu.Tables;
using NetMsg;

namespace Hufu.Pages.Weapons;

/// <summary>
/// Replaces the random properties of a weapon with new ones, except for locked properties. The player can accept or refuse the result.
/// </summary>
public sealed class WeaponRecasting : WeaponWork
{
    public WeaponEffUpdateAttrText[] Properties;
    public PropItemBox[] Materials;

    /// <summary>Shows how experienced the smith is with this weapon. The experience grows each time the weapon gets new properties.</summary>
    public Label Hand;

    /// <summary>Shown while the player must accept or refuse the new properties.</summary>
    public Node Choice;

    public Button SaveButton;
    public Button RefuseButton;

    private Recipe price;

    private int LockedCount => Piece.Effects.Count(property => Piece.Locks.Contains(property.Index));

    protected override void OnWake()
    {
        base.OnWake();
        SaveButton.Click.Set(() => Choose(isSaved: true));
        RefuseButton.Click.Set(() => Choose(isSaved: false));
    }

    protected override void Show()
    {
        for (var i = 0; i < Properties.Length; i++)
        {
            var row = Properties[i];
            var property = Piece.Effects.ElementAtOrDefault(i);
            row.Node.Active = property != null;
            if (property == null)
                continue;
            row.Show(property, Piece.PreEffects.Find(drawn => drawn.Index == property.Index), Piece.Locks.Contains(property.Index));
            Events.Of(row).Click.Set(() => Lock(property.Index));
        }

        var hand = FormulaRandomTable.Instance.find(row => row.Section is [var from, var to] && Piece.ReCaset >= from && Piece.ReCaset <= to);
        Hand.Text = Util.Fill("LOC_WEAPON_RECASTS", Util._T(hand?.LocName ?? ""), Piece.ReCaset);
        price = Recipe.Stones(WeaponQualityTable.Instance.findByQuality(Kind.Quality)?.RecastStone ?? 0, Kind.Recastmaterial, Kind.Recastgold * LockedCount);
        price.Show(Materials);
        Offer(price, LockedCount == Piece.Effects.Count ? Util._T("LOC_ERROR_CODE_WeaponRandomMax") : null);
        Choice.Active = Piece.PreEffects.Count > 0;
        Button.Node.Active = !Choice.Active;
    }

    protected override void Work()
    {
        this.TellGuide(Chapter.CHAPTER_EQUIPRESET_WEAPON_BTN);
        if (price.TryPay())
            this.Ask(MessageId.EquipResetEffReq, new EquipResetEffReq { Id = (ulong)Piece.Id, Islock = LockedCount > 0 });
    }

    private void Choose(bool isSaved) => this.Ask(MessageId.EquipResetEffSelectReq, new EquipResetEffSelectReq { Id = (ulong)Piece.Id, Issave = isSaved });

    /// <summary>Locks or unlocks a property. Not possible while the player must accept or refuse new properties.</summary>
    private void Lock(int place)
    {
        if (!Choice.Active)
            this.Ask(MessageId.EquipLockEff, new EquipLockEff { EquipUid = (ulong)Piece.Id, Idx = place, Flag = Piece.Locks.Contains(place) ? 0 : 1 });
    }
}
