namespace Hufu.Pages.Siege;

/// <summary>What the pages read off a building.</summary>
internal static class BuildingFacts
{
    extension(WorldWarSceneBuildingState building)
    {
        public bool IsStore => building.BuildingType is WorldWarSceneBuildingType.BARN or WorldWarSceneBuildingType.BARRACK;

        /// <summary>It goes to whoever steps on it.</summary>
        public bool IsPrize => building.IsStore || building.BuildingType == WorldWarSceneBuildingType.STRONGHOLD;

        /// <summary>Its stock if it is a store, else its health, in the color of its side. Only the holder knows a stock.</summary>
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
