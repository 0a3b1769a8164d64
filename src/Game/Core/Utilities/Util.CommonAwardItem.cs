using Hufu.Tables;

namespace Hufu.Game.Core;

public static partial class Util
{
    /// <summary>One thing that a reward holds or may hold, as pages show it.</summary>
    public sealed class CommonAwardItem
    {
        /// <summary>The hero's card or the item; 0 for currencies.</summary>
        public int Id;

        /// <summary>How many; the least number for what is drawn by lot.</summary>
        public int Number;

        public AwardItemType Type;
        public ItemType ItemType;

        /// <summary>It comes for sure.</summary>
        public bool IsCertainDrop;

        public bool IsFragmentPage;

        /// <summary>The greatest number of what is drawn by lot.</summary>
        public int MaxNumber;
    }
}
