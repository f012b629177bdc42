namespace Veltrane.Game.Progression.Pass;

/// <summary>Lets the tables' manager answer for the season pass, which has one table for each kind of player.</summary>
public static class PassForms
{
    extension(FormManager)
    {
        public static Dictionary<int, FPassCheckData> GetPassInfo() =>
            CurrentPlayer.UsesNewPassTable ? PassCheck10C.GetPassInfo() : PassCheckC.GetPassInfo();

        public static FPassCheckData? GetPassDataByID(int id) =>
            CurrentPlayer.UsesNewPassTable ? PassCheck10C.GetPassDataByID(id) : PassCheckC.GetPassDataByID(id);
    }
}
