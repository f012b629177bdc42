global using Veltrane.Game.Data;
global using Veltrane.Game.Guides;
global using Veltrane.Game.Net;
global using Veltrane.Game.Platform;
global using Veltrane.Game.Rewards;
global using Veltrane.Game.UI;
