global using System.Globalization;
global using Ext;
global using Kiln;
global using Lumora;
global using com.vexmoor.project.client.itf;
global using Microsoft.AspNetCore.Builder;
global using Microsoft.AspNetCore.Http;
