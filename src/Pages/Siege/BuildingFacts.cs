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
        /// Shows the building's health, or the stock of a barn or barracks. If the stock belongs to the enemy, shows question marks, because the
        /// player can't know the stock. Also shows question marks if the building can't be destroyed, because it has no health. The bar has the color
        /// of the building's side.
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
