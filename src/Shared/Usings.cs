global using System.Numerics;
global using Ext;
global using Kiln;
global using Lumora;
global using Vexmoor;
global using com.vexmoor.project.client.itf;
