namespace Hufu.Pages.Siege;

/// <summary>Properties of a siege's buildings that several pages use.</summary>
internal static class BuildingFacts
{
    extension(WorldWarSceneBuildingState building)
    {
        public bool IsStore => building.BuildingType is WorldWarSceneBuildingType.BARN or WorldWarSceneBuildingType.BARRACK;

        /// <summary>Whether a side captures the building just by entering its block.</summary>
        public bool IsPrize => building.IsStore || building.BuildingType == WorldWarSceneBuildingType.STRONGHOLD;

        /// <summary>
        /// Shows the building's health. For a barn or barracks, shows the stock instead. The enemy's stock is secret, so question marks appear
        /// instead. Question marks also appear for a building that can't be destroyed, because such a building has no health. The bar has the color
        /// of the side that owns the building.
        /// </summary>
        public void Show(ProgressBar bar, Label text)
        {
            bar.Foreground!.SpriteName = BarOf(building.Occupied);
            (bar.Value, text.Text) = building switch
            {
                { IsStore: true } when building.Occupied == MySide => Figures(building.CurrentStorage, building.TotalStorage),
                { IsStore: true } => (1, "?????"),
                { TotalHealth: > 0 } => Figures(building.CurrentHealth, building.TotalHealth),
                _ => (1, "???/???"),
            };
        }
    }

    private static (float, string) Figures(int held, int most) => (Share(held, most), $"{Util.GetNumber(held)}/{Util.GetNumber(most)}");
}
