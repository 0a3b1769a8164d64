namespace Hufu.Tables;

// Adds interfaces to generated row classes, so that the levels of all camp buildings can be used in the same way.

public partial class CampBaseData : ICampLevelData;

public partial class CampBarrackData : ICampLevelData;

public partial class CampArmoryData : ICampLevelData;

public partial class CampBuffData : ICampLevelData;

public partial class CampSwapData : ICampLevelData;

public partial class CampMarketData : ICampStoreData;

public partial class CampFarmlandData : ICampStoreData;

public partial class CampWoodData : ICampStoreData;

public partial class CampStoneData : ICampStoreData;

public partial class CampIronData : ICampStoreData;
