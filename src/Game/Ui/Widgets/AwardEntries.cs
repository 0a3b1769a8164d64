/*
 * Turns an award, a single thing or a row of the award table into AwardItemUI entries. The methods
 * that fill a list first wrap the pool, or the root and template, in a function that makes an
 * entry from a name. AddEntry then calls that function and fills the entry in the way its type
 * needs. Nothing here removes entries, so clearing a list before filling it again is up to the
 * caller.
 */
using System.Numerics;
using Hufu.Engine;
using Hufu.Game.Ui;
using Hufu.Tables;
using NetMsg;

namespace Hufu.Game.Core;

/// <summary>Adds awards to a list. The entries are taken from a pool or copied from a template.</summary>
public static class AwardEntries
{
    extension(Util)
    {
        public static void sCreateAwardItem(GameObjectPool pool, Award? award, bool isShowBuyButton) => AddEntries(EntriesOf(pool), award, isShowBuyButton);

        public static void sCreateAwardItem(GameObjectPool pool, string name, AwardItemType type, int num, int id, bool isShowBuyButton) =>
            AddEntry(EntriesOf(pool), name, type, num, id, isShowBuyButton);

        public static void sCreateAwardItem(Node root, Node template, Award? award) => AddEntries(CopiesOf(root, template), award, isShowBuyButton: true);

        public static void sCreateAwardItem(
            Node root, Node template, string name, AwardItemType type, int num, int id, bool isShowBuyButton) =>
            AddEntry(CopiesOf(root, template), name, type, num, id, isShowBuyButton);

        // Activates the copy even if the template is hidden, and resets its transform, so several
        // copies lie on top of each other until something arranges them. The template must carry
        // an AwardItemUI, because the result is returned without a null check.
        public static AwardItemUI sCreateAwardItemObject(Node root, Node template, string name)
        {
            var entry = template.Clone(root);
            entry.Name = name;
            entry.Active = true;
            entry.LocalPosition = Vector3.Zero;
            entry.LocalRotation = Quaternion.Identity;
            entry.LocalScale = Vector3.One;
            return entry.Get<AwardItemUI>()!;
        }

        /// <summary>Adds the contents of an award to a list. Leaves out random items and the experience for heroes.</summary>
        /// <param name="awardId">Id of the award in the table of awards.</param>
        public static void sCreatAwardItems(Node root, Node template, int awardId, bool isShowBuyButton)
        {
            // An unknown id adds nothing to the list.
            if (Util.GetAwardAwardData(awardId) is not { } row)
                return;
            var make = CopiesOf(root, template);
            var amounts = Util.AwardAmounts.Of(row);
            (string Name, AwardItemType Type, float Amount)[] sums =
            [
                ("gold", AwardItemType.GOLD, amounts.Gold), ("coin", AwardItemType.COIN, amounts.Coin), ("exp", AwardItemType.EXP, amounts.Exp),
                ("reputation", AwardItemType.REPUTATION, amounts.Reputation), ("contribution", AwardItemType.CONTRIBUTION, amounts.Contribution),
            ];
            foreach (var (name, type, amount) in sums)
            {
                // A sum of zero gets no entry. The cast drops the fraction, so 12.7 is passed on
                // as 12.
                if (amount > 0)
                    AddEntry(make, name, type, (int)amount, 0, isShowBuyButton);
            }

            // Index runs before Where, so an entry's name keeps the number of its slot: if only
            // the first and third slots are filled, the entries are item1 and item3.
            foreach (var (place, slot) in Util.SlotsOf(row).Index().Where(static entry => entry.Item.IsFilled))
                AddEntry(make, $"item{place + 1}", slot.Type, slot.Number, slot.Id, isShowBuyButton);
        }
    }

    private static Func<string, AwardItemUI> CopiesOf(Node root, Node template) => name => sCreateAwardItemObject(root, template, name);

    /// <summary>
    /// Unlike a copy, a pooled entry gets only its name here. Its position and active state stay as
    /// the pool returns them.
    /// </summary>
    private static Func<string, AwardItemUI> EntriesOf(GameObjectPool pool) => name =>
    {
        var entry = pool.alloc();
        entry.Name = name;
        return entry.Get<AwardItemUI>()!;
    };

    private static void AddEntries(Func<string, AwardItemUI> make, Award? award, bool isShowBuyButton)
    {
        // A null award counts as an empty one.
        foreach (var item in award?.Items ?? [])
            AddEntry(make, $"{item.Type}_{item.Id}", (AwardItemType)item.Type, (int)item.Num, (int)item.Id, isShowBuyButton);
    }

    private static void AddEntry(Func<string, AwardItemUI> make, string name, AwardItemType type, int num, int id, bool isShowBuyButton)
    {
        // The type is checked before make is called, so an INVALID award leaves no empty entry
        // behind. Only heroes and items receive isShowBuyButton, since initCommon has no such
        // parameter.
        if (type is AwardItemType.HERO or AwardItemType.ITEM)
            make(name).init(type, num, id, isOpenGetWay: true, isext: 0, isShowBuyButton, isChangeFrame: true);
        else if (type != AwardItemType.INVALID)
            make(name).initCommon(type, num, id, crit: 1, isOpenGetWay: true);
    }
}
